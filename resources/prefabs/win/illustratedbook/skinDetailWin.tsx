/*
 * Lays out the window for a skin in detail, in layers from back to front: the scene, a mask, the
 * two views, then the tabs, the status column and the offer to compose. SkinDetaiWin gets refs to
 * all that it steers, including HeroSkinViewCtrl and CollectionViewCtrl, which share one full-size
 * node. The sign for a skin not owned and the compose control start inactive. The header's back
 * button calls onClose on the window.
 */
import { asset, call, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import {
  AtSide,
  Compose,
  colors,
  FillsParent,
  SideTabs,
  SkinScene,
  TabsPlace,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { CollectionViewCtrl } from '#src/windows/collection/collectionViewCtrl.ts';
import { HeroSkinViewCtrl } from '#src/windows/collection/skins/heroSkinViewCtrl.ts';
import { SkinDetaiWin } from '#src/windows/collection/skins/skinDetaiWin.ts';
import { SkinScene as SkinSceneComp } from '#src/windows/collection/skins/skinScene.ts';

export default () => {
  const win = ref(SkinDetaiWin);
  // SkinSceneComp is the component class; it is imported under another name because the kit's
  // SkinScene, used as a tag below, has the same one. The scene ref joins the two, so the tag has
  // to yield that component.
  const parts = {
    tabGroup: ref(TabGroup),
    heroSkinViewCtrl: ref(HeroSkinViewCtrl),
    collectionViewCtrl: ref(CollectionViewCtrl),
    composeComp: ref(ComposeViewComp),
    scene: ref(SkinSceneComp),
    sceneRoom: ref(Widget),
    skinMask: ref(Node),
    heading: ref(Node),
    skinName: ref(Label),
    skinQualityIcon: ref(Sprite),
    notOwnNode: ref(Node),
  };
  // Order matters here, as later siblings are drawn over earlier ones: the mask has to follow the
  // scene to lie on it, and tabs, status and offer come after the views so that these don't cover
  // them. sceneRoom is stretched by a Widget with four insets of 0, and the window gets that
  // Widget itself. The offer's right inset of 168 puts a 232 wide button in the same place as the
  // use button of heroSkinInfoView, whose inset works out at 24 + 144.
  return (
    <WindowFrame name="skinDetailWin" growth={0} content={<SkinDetaiWin ref={win} {...parts} />}>
      <node name="panel">
        <FillsParent />
        <node name="sceneRoom">
          <Widget ref={parts.sceneRoom} left={0} right={0} top={0} bottom={0} />
          <SkinScene ref={parts.scene} />
        </node>
        <node ref={parts.skinMask} name="skinMask">
          <FillsParent />
          <Sprite />
          <RuntimeImg preLoadPath="popup/skin_mask" />
        </node>
        <node name="views">
          <FillsParent />
          <HeroSkinViewCtrl ref={parts.heroSkinViewCtrl} />
          <CollectionViewCtrl ref={parts.collectionViewCtrl} />
        </node>
        <TabsPlace>
          <SideTabs ref={parts.tabGroup} />
        </TabsPlace>
        <node name="status" anchorX={0} anchorY={1}>
          <AtSide left={240} top={100} />
          <Layout kind="column" spacing={14} align="start" fit="both" />
          <node ref={parts.heading} name="heading" height={56}>
            <Layout kind="row" spacing={14} align="center" fit="width" />
            <Text ref={parts.skinName} size={40} color={colors.title} outline={2} />
            <node width={76} height={32}>
              <Sprite ref={parts.skinQualityIcon} />
            </node>
          </node>
          <node ref={parts.notOwnNode} name="notOwn" active={false} width={150} height={56}>
            <Sprite picture={asset('picture', 'battle/hero/icon_notown')} />
          </node>
        </node>
        <node name="offer" width={232} height={66}>
          <AtSide right={168} bottom={14} />
          <Compose ref={parts.composeComp} active={false} />
        </node>
      </node>
      <WindowHeader title={words_ch.book_title_2} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
