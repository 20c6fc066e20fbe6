/*
 * Shows a grid of titles on the left and a pane about the chosen one on the right: picture, name,
 * description, source, time and a button to use it. UserTitleView holds the list and every
 * changing part of the pane, and the button calls its useClick.
 */
import { asset, call, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import { colors, FillsParent, LoadedPicture, PrimaryButton, Rule, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { UserTitleView } from '#src/windows/profile/titles/userTitleView.ts';
import { TITLE_ITEM } from './titleItemView.tsx';

/**
 * The pane stands 20 from the right edge and the list stops at 410 + 40 = 450, which leaves a gap
 * of 20 between them. Texts inside are 410 - 60 = 350 wide, so 30 stays free on either side.
 */
const PANE = 410;

export default () => {
  const view = ref(UserTitleView);
  // The countdown has a ref for its node and one for its label, so the view can show or hide the
  // whole pill apart from setting its text. It starts inactive.
  const parts = {
    ctrl: ref(ListViewCtrl),
    titleImg: ref(RuntimeImg),
    nameLabel: ref(Label),
    descLabel: ref(Label),
    getwayLabel: ref(Label),
    getTimeLabel: ref(Label),
    countdownNode: ref(Node),
    countdownLabel: ref(Label),
    btnUse: ref(CommonBtn),
  };
  const list = { itemWidth: TITLE_ITEM.width, itemHeight: TITLE_ITEM.height, spacingx: 12, spacingy: 12 };
  // The texts under the rule hang from a top anchor in a column that fits its height, so a longer
  // description pushes the lines below it down instead of running over them. The button is pinned
  // to the pane's bottom outside that column and does not move with the text.
  return (
    <node name="userTitleView">
      <FillsParent />
      <UserTitleView ref={view} {...parts} />
      <ScrollList ref={parts.ctrl} list={list}>
        <Widget left={22} right={PANE + 40} top={18} bottom={18} />
      </ScrollList>
      <node name="pane" width={PANE}>
        <Widget right={20} top={32} bottom={32} />
        <Sprite picture={asset('picture', 'kit/note')} />
        <LoadedPicture ref={parts.titleImg} y={236} width={380} height={132} />
        <Text ref={parts.nameLabel} y={138} size={30} color={colors.title} outline={1.5} />
        <node y={104}>
          <Rule width={PANE - 60} />
        </node>
        <node y={76} anchorY={1} width={PANE - 60}>
          <Layout kind="column" spacing={18} align="center" fit="height" />
          <Text
            ref={parts.descLabel}
            width={PANE - 60}
            box="grow"
            align="center"
            lineHeight={34}
            size={22}
            color={colors.text}
            addFontSize={2}
          />
          <Text
            ref={parts.getwayLabel}
            width={PANE - 60}
            box="grow"
            align="center"
            lineHeight={32}
            size={20}
            color={colors.soft}
            addFontSize={2}
          />
          <Text ref={parts.getTimeLabel} size={20} color={colors.soft} addFontSize={2} />
          <node ref={parts.countdownNode} active={false} width={300} height={40}>
            <Sprite picture={asset('picture', 'kit/pill')} />
            <Text ref={parts.countdownLabel} size={21} color={colors.gain} addFontSize={2} />
          </node>
        </node>
        <node width={202} height={66}>
          <Widget bottom={36} />
          <PrimaryButton ref={parts.btnUse} label={words_ch.use} onClick={call(view, 'useClick')} />
        </node>
      </node>
    </node>
  );
};
