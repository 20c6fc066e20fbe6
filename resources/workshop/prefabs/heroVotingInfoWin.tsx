/*
 * Shows one design in full before a vote: the hero's picture to one side, the attributes beside
 * it, tabs, and buttons to try the hero or vote for it. HeroVotingInfoWin gets the picture, the
 * tab group and the attribute view as refs, and the buttons call back into it.
 */
import { call, Layout, ref, Widget } from '#engine';
import {
  AsideScene,
  AtSide,
  Backdrop,
  FillsParent,
  PlainButton,
  PrimaryButton,
  SideTabs,
  TabsPlace,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { heroAttributeComp as HeroAttributeComp } from '#src/ui/heroes/heroAttributeComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroVotingInfoWin } from '#src/windows/workshop/hall/heroVotingInfoWin.ts';
import HeroAttributeView from '../../prefabs/win/illustratedbook/heroAttributeView.tsx';

export default () => {
  const win = ref(HeroVotingInfoWin);
  // The picture is shifted by -200 and the row of buttons is centred at -200 as well, which keeps
  // the buttons under the hero. Change the two together.
  const parts = { heroImg: ref(RuntimeImg), tabGroup: ref(TabGroup), attriComp: ref(HeroAttributeComp) };
  return (
    <WindowFrame name="heroVotingInfoWin" growth={0} content={<HeroVotingInfoWin ref={win} {...parts} />}>
      <Backdrop picture="popup/bg/bg" />
      <node name="panel">
        <FillsParent />
        <AsideScene ref={parts.heroImg} shift={-200} />
        <HeroAttributeView
          ref={parts.attriComp}
          // Below the tab, beside the hero.
          namePlace={<AtSide left={34} top={226} />}
        />
        <TabsPlace>
          <SideTabs ref={parts.tabGroup} />
        </TabsPlace>
        <node name="buttons" height={66}>
          <Widget centerX={-200} bottom={20} />
          <Layout kind="row" spacing={36} fit="width" />
          <PlainButton name="play" label={words_ch.workshop_try} onClick={call(win, 'clickPlay')} />
          <PrimaryButton name="vote" label={words_ch.workshop_vote_mine} onClick={call(win, 'clickVote')} />
        </node>
      </node>
      <WindowHeader title={words_ch.workshop_vote} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
