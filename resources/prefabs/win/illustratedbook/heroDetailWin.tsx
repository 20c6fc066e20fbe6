/*
 * Lays out the hero window: one skin scene at the back, four view controllers stacked above it,
 * side tabs, two round buttons, a compose box and a header. HeroDetailWin holds refs to the tabs,
 * the scene and the four controllers, so switching between the views goes through it and not
 * through the controllers' props, which are none. The buttons and the back arrow also call the
 * window. The scene's component is imported as SkinSceneComp because the kit's element already has
 * that name.
 */
import { call, Layout, Node, ref } from '#engine';
import {
  AtSide,
  Compose,
  FillsParent,
  RoundButton,
  SideTabs,
  SkinScene,
  TabsPlace,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import { CollectionViewCtrl } from '#src/windows/collection/collectionViewCtrl.ts';
import { ExclusiveBuildCardCtrl } from '#src/windows/collection/exclusiveBuildCardCtrl.ts';
import { HeroAttributeViewCtrl } from '#src/windows/collection/heroAttributeViewCtrl.ts';
import { HeroDetailWin } from '#src/windows/collection/heroDetailWin.ts';
import { HeroSkinViewCtrl } from '#src/windows/collection/skins/heroSkinViewCtrl.ts';
import { SkinScene as SkinSceneComp } from '#src/windows/collection/skins/skinScene.ts';

export default () => {
  const win = ref(HeroDetailWin);
  // The two button refs point at the nodes around the buttons, not at the buttons, so hiding one
  // takes its whole place of 100 by 108 with it.
  const parts = {
    tabGroup: ref(TabGroup),
    heroAttributeViewCtrl: ref(HeroAttributeViewCtrl),
    heroSkinViewCtrl: ref(HeroSkinViewCtrl),
    exclusiveBuildCardCtrl: ref(ExclusiveBuildCardCtrl),
    collectionViewCtrl: ref(CollectionViewCtrl),
    composeComp: ref(ComposeViewComp),
    scene: ref(SkinSceneComp),
    btnHeroLook: ref(Node),
    btnheroAnimate: ref(Node),
  };
  // Order matters here: the scene comes first so that the views are drawn over it, and the compose
  // box last so that it covers the tabs and buttons when activated. The button row is anchored on
  // its left edge, 28 from the side, and grows to the right: 210 wide with both buttons.
  return (
    <WindowFrame name="heroDetailWin" growth={0} content={<HeroDetailWin ref={win} {...parts} />}>
      <node name="panel">
        <FillsParent />
        <SkinScene ref={parts.scene} />
        <node name="views">
          <FillsParent />
          <HeroAttributeViewCtrl ref={parts.heroAttributeViewCtrl} />
          <HeroSkinViewCtrl ref={parts.heroSkinViewCtrl} />
          <ExclusiveBuildCardCtrl ref={parts.exclusiveBuildCardCtrl} />
          <CollectionViewCtrl ref={parts.collectionViewCtrl} />
        </node>
        <TabsPlace>
          <SideTabs ref={parts.tabGroup} />
        </TabsPlace>
        <node name="buttons" anchorX={0} height={108}>
          <AtSide left={28} bottom={22} />
          <Layout kind="row" spacing={10} fit="width" />
          <node ref={parts.btnHeroLook} width={100} height={108}>
            <RoundButton label={words_ch.hero_look} picture="kit/collection/look" onClick={call(win, 'showHeroSkin')} />
          </node>
          <node ref={parts.btnheroAnimate} width={100} height={108}>
            <RoundButton
              label={words_ch.hero_animate}
              picture="kit/collection/animate"
              onClick={call(win, 'clickHeroAnimate')}
            />
          </node>
        </node>
        <Compose ref={parts.composeComp} active={false} />
      </node>
      <WindowHeader title={words_ch.book_title_1} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
