/*
 * Builds the screen for exploring a zone: a large map under fog, a footer with the spirit, up to
 * three heroes and buttons, a column of zone tabs, a monster view, and a cover for a finished map.
 * MapZoneWin holds the outer parts and receives the presses, while ZoneMap works on the map's
 * content, picture and fog. Drawing order carries much of the meaning here, as later nodes lie
 * over earlier ones and take the touches first.
 */
import {
  asset,
  call,
  Fog,
  InputBlocker,
  Label,
  Layout,
  Node,
  type NodeAttributes,
  type Ref,
  ref,
  Sprite,
  Widget,
} from '#engine';
import {
  AtSide,
  FillsParent,
  FixedPicture,
  LoadedBackdrop,
  LoadedPicture,
  Press,
  type PressProps,
  RoundButton,
  TouchNote,
  WarningDot,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { UserDataWarningType, WSQZMapTab } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { MonsterInfoView } from '#src/windows/adventure/stages/monsterInfoView.ts';
import { FogCtrl } from '#src/windows/adventure/zone/fogCtrl.ts';
import { MapZoneWin } from '#src/windows/adventure/zone/mapZoneWin.ts';
import { ZoneHeroItem } from '#src/windows/adventure/zone/zoneHeroItem.ts';
import { ZoneMap } from '#src/windows/adventure/zone/zoneMap.ts';
import MonsterInfo from './monsterInfo.tsx';

type HeroProps = NodeAttributes & { ref: Ref<ZoneHeroItem>; onClick: PressProps['onClick'] };

/**
 * The component's ref and the click are taken out of the props because they belong to inner
 * elements; whatever is left goes to the outer node and may override its defaults, even active.
 */
function Hero({ ref: hero, onClick, ...place }: HeroProps) {
  const parts = { heroHeadImg: ref(RuntimeImg), hpLabel: ref(NumLabel) };
  // The head is 98 wide in a frame of 112, which leaves a rim of 7. The health picture reaches 40
  // + 25 = 65 to the right, 9 past the frame's edge at 56, so neighbours need some space between
  // them.
  return (
    <node name="hero" active={false} width={112} height={112} {...place}>
      <ZoneHeroItem ref={hero} {...parts} />
      <Press name="head" width={112} height={112} picture="base/item/quality_4" onClick={onClick}>
        <LoadedPicture ref={parts.heroHeadImg} width={98} height={98} />
        <FixedPicture path="kit/health" x={40} y={-38} width={50} height={50}>
          <node>
            <NumLabel ref={parts.hpLabel} />
          </node>
        </FixedPicture>
      </Press>
    </node>
  );
}

export default () => {
  const win = ref(MapZoneWin);
  // Kept apart from parts because they are handed to ZoneMap and not to MapZoneWin. They are made
  // up front since ZoneMap stands in the tree before the elements that fill them.
  const [zoneEventNode, zoneImg, fogCtrl] = [ref(Node), ref(RuntimeImg), ref(FogCtrl)];
  // The heroes are numbered from 1 here, but their clicks pass '0' to '2', so zoneHero1 answers as
  // '0'. The extra values given to call are strings, which is why the tab's enum value is
  // converted too.
  const parts = {
    titleLabel: ref(Label),
    zoneMap: ref(ZoneMap),
    zoneTabNode: ref(Node),
    zoneHero1: ref(ZoneHeroItem),
    zoneHero2: ref(ZoneHeroItem),
    zoneHero3: ref(ZoneHeroItem),
    spiritImg: ref(RuntimeImg),
    monsterView: ref(MonsterInfoView),
    finishedNode: ref(Node),
    finishedIcon: ref(Node),
  };
  // The fog is a sibling after the map and not part of its 2048 wide content, so it covers the
  // visible area and doesn't move with the content. The two input blockers must come after the map
  // to stop touches there, and before the footer's buttons and the header, which they would
  // otherwise cut off. The finished cover comes last to lie over everything, header included. Its
  // 2400 by 1200 exceeds the 1600 by 900 layout, so wider or higher screens are covered too.
  return (
    <WindowFrame name="mapZoneWin" growth={0.04} content={<MapZoneWin ref={win} {...parts} />}>
      <LoadedBackdrop picture="wsqz/map_bg" />
      <node name="panel" width={1600} height={900}>
        <FillsParent />
        <node name="map" width={1600} height={900}>
          <FillsParent />
          <ZoneMap ref={parts.zoneMap} zoneEventNode={zoneEventNode} zoneImg={zoneImg} fogCtrl={fogCtrl} />
          <node ref={zoneEventNode} name="content" width={2048} height={2048}>
            <node name="picture">
              <Sprite sizeMode="own" />
              <RuntimeImg ref={zoneImg} />
            </node>
          </node>
        </node>
        <node name="fog" width={1600} height={900}>
          <FillsParent />
          <Fog />
          <FogCtrl ref={fogCtrl} />
        </node>
      </node>

      <node name="footer" width={1600} height={120}>
        <Widget left={0} right={0} bottom={0} />
        <Sprite picture={asset('picture', 'kit/footer')} />
        <InputBlocker />
      </node>
      {/* Stages that lie under the edges aren't seen, so nothing there may touch them. */}
      <node width={1600} height={74}>
        <Widget left={0} right={0} top={0} />
        <InputBlocker />
      </node>
      <node name="spirit" width={190} height={250}>
        <AtSide left={16} bottom={2} />
        <Press name="spirit" width={190} height={250} onClick={call(win, 'clickSpirit')}>
          <LoadedPicture ref={parts.spiritImg} width={190} height={250} />
        </Press>
      </node>
      <node name="heroes" height={112}>
        <AtSide left={220} bottom={10} />
        <Layout kind="row" spacing={18} fit="width" />
        <Hero ref={parts.zoneHero1} onClick={call(win, 'clickHero', '0')} />
        <Hero ref={parts.zoneHero2} onClick={call(win, 'clickHero', '1')} />
        <Hero ref={parts.zoneHero3} onClick={call(win, 'clickHero', '2')} />
      </node>
      <node name="buttons" height={108}>
        <AtSide right={30} bottom={8} />
        <Layout kind="row" spacing={26} fit="width" />
        <RoundButton
          picture="adventure/wsqz/btn_bag"
          label={words_ch.wsqz_mapinfo_tab_1}
          onClick={call(win, 'clickBag', String(WSQZMapTab.ITEM_PVE))}
        />
        <RoundButton
          picture="adventure/wsqz/btn_map"
          label={words_ch.wsqz_mapinfo_tab_0}
          onClick={call(win, 'clickMapInfo')}
        />
        <RoundButton picture="adventure/wsqz/btn_deck" label={words_ch.lobby_deck} onClick={call(win, 'clickDeck')}>
          <WarningDot warningType={UserDataWarningType.wsqz_new_get_card} />
        </RoundButton>
      </node>
      <node ref={parts.zoneTabNode} name="zones" width={310}>
        <AtSide right={0} top={104} />
        <Layout kind="column" spacing={12} align="end" fit="height" />
      </node>
      <MonsterInfo ref={parts.monsterView} onClose={call(win, 'hideMonsterView')}>
        <AtSide right={16} top={90} />
      </MonsterInfo>
      <WindowHeader title="" heading={parts.titleLabel} onBack={call(win, 'onClose')} />

      <node ref={parts.finishedNode} name="finished" active={false} width={1600} height={900}>
        <FillsParent />
        <Press name="leave" width={2400} height={1200} silent onClick={call(win, 'clickFinished')} />
        <FixedPicture path="base/baseui/black_bg" width={2400} height={1200} />
        <FixedPicture path="kit/halo" opacity={120} width={1000} height={1000} />
        <FixedPicture ref={parts.finishedIcon} path="adventure/wsqz/map_finished" width={560} height={190} />
        <TouchNote y={-250} />
      </node>
    </WindowFrame>
  );
};
