/*
 * Builds the dialog for founding a guild: a preview of the flag with a random button on the left,
 * and the name, notice, emblem, flag and two tick boxes on the right. The emblem and flag rows
 * hold nothing but a layout, and GuildCreateWin gets their nodes. Input runs from the fields,
 * boxes and buttons into methods of that component, which also holds the refs of the price and the
 * create button.
 */
import { call, EditBox, Layout, Node, ref } from '#engine';
import {
  colors,
  Dialog,
  FixedPicture,
  GuildFlag,
  guildFlagRefs,
  PlainButton,
  Price,
  PrimaryButton,
  Text,
  TextField,
  TickBox,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { GuildCreateWin } from '#src/windows/guild/finder/guildCreateWin.ts';

/** The inputs on the right: where their captions begin, and where they do. */
const FORM = { caption: -190, field: -20, width: 570 };

/**
 * Takes the same y as the input it belongs to, so the two must be moved together.
 */
const Caption = ({ y, text }: { y: number; text: string }) => (
  <Text x={FORM.caption} y={y} anchorX={0} text={text} size={24} color={colors.soft} />
);

export default () => {
  const win = ref(GuildCreateWin);
  // One set of refs with two users: GuildFlag attaches them to the preview, and the window
  // receives them next to its own parts. Parts are spread later and would win if a key occurred in
  // both.
  const flag = guildFlagRefs();
  const parts = {
    nameBox: ref(EditBox),
    noticeBox: ref(EditBox),
    emblemNode: ref(Node),
    flagNode: ref(Node),
    zhaomuBox: ref(CheckBox),
    autoJoinBox: ref(CheckBox),
    createBtn: ref(CommonBtn),
    priceView: ref(PriceViewComp),
  };
  // A text field is placed by its middle, hence half the width is added: -20 + 285 = 265. It then
  // covers -20 to 550, within the 620 that half the dialog offers.
  const field = { x: FORM.field + FORM.width / 2, width: FORM.width, size: 24 };
  // Anchored at the left, unlike the fields, because these rows fit their width to what they hold.
  // They still begin at -20 and grow to the right.
  const choices = { x: FORM.field, anchorX: 0, height: 100 };
  // Used in both rows, so a change of spacing affects emblems and flags alike.
  const row = <Layout kind="row" spacing={22} countScale fit="width" />;
  // The name field reports to onNameInputed both on a change and at the end of input, so that
  // method has to bear being called twice for the same text. The recruit box starts ticked, the
  // open box does not.
  return (
    <Dialog
      name="guildCreateWin"
      title={words_ch.btl_createGuild}
      width={1240}
      height={800}
      onClose={call(win, 'onClose')}
      buttons={
        <>
          <Price ref={parts.priceView} scaleX={1.2} scaleY={1.2} />
          <PrimaryButton
            ref={parts.createBtn}
            name="found"
            width={260}
            label={words_ch.btl_createConfirm}
            onClick={call(win, 'clickCreate')}
          />
        </>
      }
    >
      <GuildCreateWin ref={win} {...flag} {...parts} />
      <node name="look" x={-400} y={40}>
        <FixedPicture y={30} width={500} height={500} path="kit/halo" />
        <GuildFlag refs={flag} y={30} height={410} />
        <PlainButton
          name="random"
          y={-240}
          width={180}
          label={words_ch.guild_random}
          onClick={call(win, 'clickRandom')}
        />
      </node>
      <Caption y={266} text={words_ch.guild_name} />
      <TextField
        ref={parts.nameBox}
        name="guildName"
        {...field}
        y={266}
        height={60}
        placeholder={words_ch.l_guildnameinput_p}
        changes={call(win, 'onNameInputed')}
        ends={call(win, 'onNameInputed')}
      />
      <Caption y={166} text={words_ch.lobby_announce} />
      <TextField
        ref={parts.noticeBox}
        name="notice"
        {...field}
        y={166}
        height={110}
        multiline
        placeholder={words_ch.guild_notice_hint}
      />
      <Caption y={40} text={words_ch.l_guildsetemblem} />
      <node ref={parts.emblemNode} name="emblems" {...choices} y={40}>
        {row}
      </node>
      <Caption y={-80} text={words_ch.l_guildsetflag} />
      <node ref={parts.flagNode} name="flags" {...choices} y={-80}>
        {row}
      </node>
      <node x={FORM.field} y={-180} anchorX={0} height={44}>
        <Layout kind="row" spacing={40} fit="width" />
        <TickBox
          ref={parts.zhaomuBox}
          name="recruit"
          label={words_ch.guild_recruit}
          selected
          onClick={call(win, 'clickZhaomu')}
        />
        <TickBox ref={parts.autoJoinBox} name="open" label={words_ch.guild_open} onClick={call(win, 'clickAutoJoin')} />
      </node>
    </Dialog>
  );
};
