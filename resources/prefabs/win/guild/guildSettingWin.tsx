/*
 * Builds the guild settings dialog, with a preview of the flag and the name on the left and strips
 * for flag and emblem plus a choice for joining on the right. The flag's refs go both to
 * GuildFlag, which draws it, and to GuildSettingWin, so the component can change the preview.
 * Confirming calls clickChange on that component.
 */
import { call, Label, ref } from '#engine';
import { colors, Dialog, DropDown, GuildFlag, guildFlagRefs, ItemStrip, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ItemSlider } from '#src/ui/controls/itemSlider.ts';
import { GuildSettingWin } from '#src/windows/guild/settings/guildSettingWin.ts';

/** The flag stands on the left, the choices beside it: their middle, and where they begin. */
const CHOICES = 210;
/**
 * 210 - 248 = -38, the left edge shared by the captions and the drop-down.
 */
const LEFT = CHOICES - 248;

const Caption = ({ y, text }: { y: number; text: string }) => (
  <Text x={LEFT} y={y} anchorX={0} text={text} size={24} color={colors.soft} />
);

export default () => {
  const win = ref(GuildSettingWin);
  const flag = guildFlagRefs();
  const parts = {
    flagSlider: ref(ItemSlider),
    emblemSlider: ref(ItemSlider),
    nameLabel: ref(Label),
    joinBox: ref(ComboBox),
    comfirmBtn: ref(CommonBtn),
  };
  const confirm = (
    <PrimaryButton ref={parts.comfirmBtn} name="confirm" label={words_ch.confirm} onClick={call(win, 'clickChange')} />
  );
  // The drop-down is placed by its middle: -38 + 160 = 122, and with a width of 320 it begins at
  // -38 again. Changing its width means changing the 160 to half of it. It opens upwards because
  // it stands near the bottom, above the confirm button.
  return (
    <Dialog
      name="guildSettingWin"
      title={words_ch.l_guildset}
      width={1120}
      height={780}
      onClose={call(win, 'onClose')}
      buttons={confirm}
    >
      <GuildSettingWin ref={win} {...flag} {...parts} />
      <GuildFlag refs={flag} x={-350} y={50} height={400} />
      <Text ref={parts.nameLabel} x={-350} y={-196} size={32} color={colors.title} outline={2} />
      <Caption y={238} text={words_ch.l_guildsetflag} />
      <ItemStrip ref={parts.flagSlider} name="flags" x={CHOICES} y={160} />
      <Caption y={66} text={words_ch.l_guildsetemblem} />
      <ItemStrip ref={parts.emblemSlider} name="emblems" x={CHOICES} y={-12} />
      <Caption y={-106} text={words_ch.l_guildsetjoin} />
      <DropDown ref={parts.joinBox} name="join" opensUp x={LEFT + 160} y={-166} width={320} height={56} />
    </Dialog>
  );
};
