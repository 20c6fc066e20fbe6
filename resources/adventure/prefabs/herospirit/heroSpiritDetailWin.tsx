/*
 * Builds the full screen of a single spirit in layers: the art at the back, then the views for
 * attributes and story, then the tabs, the nameplate and two round buttons, with the header on
 * top. HeroSpiritDetailWin holds refs to all of these apart from the header, so it can change
 * tabs, swap the art and show or hide buttons. The attribute and story views are placed as
 * controllers inside a node that fills the panel.
 */
import { asset, call, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import {
  AtSide,
  colors,
  FillsParent,
  FullPicture,
  LoadedSkeleton,
  RoundButton,
  SideTabs,
  TabsPlace,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { HeroSpiritDetailWin } from '#src/windows/adventure/spirits/heroSpiritDetailWin.ts';
import {
  HeroSpiritAttributeViewCtrl,
  HeroSpiritStoryViewCtrl,
} from '#src/windows/adventure/spirits/heroSpiritViewCtrls.ts';

export default () => {
  const win = ref(HeroSpiritDetailWin);
  // There are two pictures for the art: `heroImg` is drawn after `heroNewImg` and covers it, so a
  // new picture can lie ready underneath and appear once the upper one gives way. `btnDisBand` and
  // `btnRemodeling` point to the nodes around the round buttons, so switching one takes picture,
  // label and click area together.
  const parts = {
    tabGroup: ref(TabGroup),
    attributeViewCtrl: ref(HeroSpiritAttributeViewCtrl),
    storyViewCtrl: ref(HeroSpiritStoryViewCtrl),
    heroImg: ref(RuntimeImg),
    heroNewImg: ref(RuntimeImg),
    reshapeSpine: ref(RuntimeSpine),
    nameplate: ref(Node),
    nickName: ref(Label),
    quality: ref(Sprite),
    btnDisBand: ref(Node),
    btnRemodeling: ref(Node),
  };
  // The scene reaches 300 beyond the left edge, which moves its middle 150 to the left of the
  // screen's. The button row begins at 24 and takes 2 × 100 + 8 = 208, so it ends at 232, just
  // before the nameplate at 250. A third button would run into the nameplate.
  return (
    <WindowFrame name="heroSpiritDetailWin" growth={0} content={<HeroSpiritDetailWin ref={win} {...parts} />}>
      <node name="panel">
        <FillsParent />
        <node name="scene">
          {/* The middle of the art lies left of the panel. */}
          <Widget left={-300} right={0} top={0} bottom={0} />
          <FullPicture ref={parts.heroNewImg} />
          <FullPicture ref={parts.heroImg} />
          <LoadedSkeleton ref={parts.reshapeSpine} name="reshaped" scaleX={3} scaleY={3} />
        </node>
        <node name="views">
          <FillsParent />
          <HeroSpiritAttributeViewCtrl ref={parts.attributeViewCtrl} />
          <HeroSpiritStoryViewCtrl ref={parts.storyViewCtrl} />
        </node>
        <TabsPlace>
          <SideTabs ref={parts.tabGroup} />
        </TabsPlace>
        <node ref={parts.nameplate} name="nameplate" width={330} height={84}>
          <AtSide left={250} bottom={36} />
          <Sprite picture={asset('picture', 'kit/panel')} />
          <node height={80}>
            <Layout kind="row" spacing={16} align="center" fit="width" />
            <node width={76} height={32}>
              <Sprite ref={parts.quality} />
            </node>
            <Text ref={parts.nickName} size={36} color={colors.title} outline={2} />
          </node>
        </node>
        <node name="buttons" anchorX={0} height={108}>
          <AtSide left={24} bottom={22} />
          <Layout kind="row" spacing={8} fit="width" />
          <node ref={parts.btnRemodeling} width={100} height={108}>
            <RoundButton
              name="remodeling"
              label={words_ch.spirit_reshapes}
              picture="kit/spirits/reshapes"
              onClick={call(win, 'onClickRemodeling')}
            />
          </node>
          <node ref={parts.btnDisBand} width={100} height={108}>
            <RoundButton
              name="disband"
              label={words_ch.spirit_disband}
              picture="kit/spirits/disband"
              onClick={call(win, 'onClickDisBand')}
            />
          </node>
        </node>
      </node>
      <WindowHeader title={words_ch.adventure_spirits} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
