/*
 * Builds the hero detail dialog, with the art on the left and a column of name, stats and spell
 * text on the right. HeroInfoWin receives the refs it needs to fill these in, and the confirm
 * button calls its confirmClick.
 */
import { call, Label, Layout, RichText, ref, Sprite } from '#engine';
import { AttributePlate, colors, Dialog, LoadedPicture, PrimaryButton, Rule, ScrollArea, SpellText, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { HeroInfoWin } from '#src/ui/heroes/heroInfoWin.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/**
 * Centred at 220, the column covers -40 to 480, clear of the art, which ends at -89. The rule and
 * the spell text are 24 narrower, at 496.
 */
const COLUMN = 520;
/**
 * Enlarges the attribute plates. Their row sets countScale, so it spaces them by the enlarged
 * size; without it they would crowd each other.
 */
const LARGER = { scaleX: 1.3, scaleY: 1.3 };

export default () => {
  const win = ref(HeroInfoWin);
  const parts = {
    heroImg: ref(RuntimeImg),
    force: ref(Sprite),
    heroName: ref(Label),
    atkLabel: ref(Label),
    hpLabel: ref(Label),
    stengthBg: ref(Sprite),
    speedBg: ref(Sprite),
    intellectBg: ref(Sprite),
    stengthLabel: ref(NumLabel),
    speedLabel: ref(NumLabel),
    intellectLabel: ref(NumLabel),
    spellDesc: ref(RichText),
    confirmBtn: ref(CommonBtn),
  };
  const confirm = (
    <PrimaryButton ref={parts.confirmBtn} name="confirm" label={words_ch.confirm} onClick={call(win, 'confirmClick')} />
  );
  const frame = { title: words_ch.hero_info, width: 1080, height: 660 };
  // The column hangs from y 226 and grows downwards as its parts add up. Attack and health have
  // fixed, clipped widths of 116 and 128, so a long number cannot push the plates aside. Long
  // spell text scrolls within 280 instead of stretching the dialog.
  return (
    <Dialog name="heroInfo" {...frame} onClose={call(win, 'onClose')} buttons={confirm}>
      <HeroInfoWin ref={win} {...parts} />
      <LoadedPicture ref={parts.heroImg} name="art" x={-290} y={-20} width={402} height={560} />
      <node name="details" x={220} y={226} anchorY={1} width={COLUMN}>
        <Layout kind="column" spacing={14} align="start" fit="height" />
        <node height={52}>
          <Layout kind="row" spacing={12} align="center" fit="width" />
          <node width={48} height={48}>
            <Sprite ref={parts.force} />
          </node>
          <Text ref={parts.heroName} size={38} color={colors.title} outline={1.5} />
        </node>
        <node height={40}>
          <Layout kind="row" spacing={12} align="center" fit="width" countScale />
          <Text ref={parts.atkLabel} width={116} height={40} box="clip" align="left" size={24} />
          <Text ref={parts.hpLabel} width={128} height={40} box="clip" align="left" size={24} />
          <AttributePlate icon={parts.stengthBg} digits={parts.stengthLabel} {...LARGER} />
          <AttributePlate icon={parts.speedBg} digits={parts.speedLabel} {...LARGER} />
          <AttributePlate icon={parts.intellectBg} digits={parts.intellectLabel} {...LARGER} />
        </node>
        <Rule width={COLUMN - 24} />
        <ScrollArea width={COLUMN} height={280}>
          <SpellText ref={parts.spellDesc} maxWidth={COLUMN - 24} />
        </ScrollArea>
      </node>
    </Dialog>
  );
};
