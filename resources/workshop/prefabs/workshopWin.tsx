import { call, Label, Layout, Mask, Node, ref, Widget } from '#engine';
import {
  colors,
  LoadedBackdrop,
  LoadedPicture,
  NextPage,
  PreviousPage,
  PrimaryButton,
  SideTabs,
  SmallButton,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { WorkShopWin } from '#src/workshop/workShopWin.ts';

/** Four heroes, with a gap between them. */
const STAGE = { width: 1000, height: 520 };

export default () => {
  const win = ref(WorkShopWin);
  const heroes = {
    heroNode: ref(Node),
    heroContent: ref(Node),
    tabImg: ref(RuntimeImg),
    btnPrev: ref(Node),
    btnNext: ref(Node),
    btnVote: ref(Node),
  };
  const others = { tabGroup: ref(TabGroup), noflagNode: ref(Node), promptLabel: ref(Label) };
  const permission = {
    applyNode: ref(Node),
    applyLabel: ref(Label),
    applyPromptNode: ref(Node),
    applyBtn: ref(Node),
  };
  return (
    <WindowFrame
      name="workshopWin"
      growth={0.04}
      content={<WorkShopWin ref={win} {...heroes} {...others} {...permission} />}
    >
      <LoadedBackdrop picture="popup/bg_createrole" />
      <node name="panel" width={1330} height={786}>
        <Widget left={240} right={30} top={96} bottom={18} />
        <node ref={heroes.heroNode} name="heroes" {...STAGE}>
          <LoadedPicture ref={heroes.tabImg} name="tabImg" y={310} width={900} height={120} />
          <node name="frame" {...STAGE}>
            <Mask />
            <node ref={heroes.heroContent} name="row" x={-STAGE.width / 2} anchorX={0} height={STAGE.height}>
              <Layout kind="row" spacing={24} fit="width" />
            </node>
          </node>
          <PreviousPage ref={heroes.btnPrev} active={false} x={-550} onClick={call(win, 'clickPrev')} />
          <NextPage ref={heroes.btnNext} active={false} x={550} onClick={call(win, 'clickNext')} />
        </node>
        <node ref={others.noflagNode} name="nothing" active={false}>
          <Text ref={others.promptLabel} size={26} color={colors.soft} outline={1.5} />
        </node>
        <node ref={permission.applyNode} name="permission" active={false}>
          <Text ref={permission.applyLabel} y={60} size={28} color={colors.gain} outline={1.5} />
          <node ref={permission.applyPromptNode} name="how" />
          <node ref={permission.applyBtn} />
        </node>
        <node ref={heroes.btnVote} name="toVote" width={202} height={66}>
          <Widget right={10} bottom={20} />
          <PrimaryButton name="vote" label={words_ch.workshop_vote} onClick={call(win, 'clickShowVote')} />
        </node>
      </node>
      <node name="tabs" width={206}>
        <Widget left={0} top={130} />
        <SideTabs ref={others.tabGroup} />
      </node>
      <WindowHeader title={words_ch.workshop_title} onBack={call(win, 'onClose')} />
      <node width={120} height={44}>
        <Widget left={330} top={15} />
        <SmallButton name="help" label={words_ch.workshop_help} onClick={call(win, 'clickHelp')} />
      </node>
    </WindowFrame>
  );
};
