/*
 * Switches between skin panels and collection books for chosen heroes, with the large art of the
 * selected skin behind them. `Sheet` gives the player some heroes and skins, then builds a fresh
 * panel in `holder` for each state asked for. The art isn't set by the buttons: it follows the
 * `SELECT_SKIN_CHANGED` event on `GameCore`. The keys of `STATES` serve as button labels and as
 * arguments to `onState`, so both stay in step.
 */
import { Component, call, instantiate, Layout, Node, ref, Sprite, Widget } from '#engine';
import { Backdrop, SmallButton } from '#kit';
import { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { TabView } from '#src/ui/tabView.ts';
import { Cover } from '../../resources/kit/backdrop.tsx';
import { FillsParent } from '../../resources/kit/frame.tsx';

/** The hero, and the skin that is shown first. */
const STATES: Record<string, [heroId: number, skinId?: number]> = {
  一款皮肤: [9],
  两款皮肤: [8],
  六款皮肤: [14],
  未拥有: [7, 701],
  收藏册: [14, 1404],
  神灵收藏册: [1],
};

class Sheet extends Component {
  art!: RuntimeImg;
  holder!: Node;

  /**
   * Hero 7 and skin 701 are left out on purpose of the lists below, as one of the states shows a
   * skin the player doesn't own.
   */
  override start() {
    const { heroData, skinData } = UserDataMgr;
    heroData.addHeros(
      [8, 9, 14].map((hero_id) => gamedef.HeroCard.create({ hero_id })),
      true,
    );
    skinData.addSkins(
      [1401, 1404, 801].map((skin_id) => gamedef.Skin.create({ skin_id })),
      true,
    );
    // Listens before the first panel opens, so a selection announced during the opening still
    // reaches the art.
    GameCore.on(GameCore.SELECT_SKIN_CHANGED, (id: number) => this.art.loadFullSkinById(id, true), this);
    this.onState(undefined, '六款皮肤');
  }
  /**
   * The buttons pass an event first, which is ignored; `start` passes undefined in its place.
   * `name` must be a key of `STATES`, or the spread at the end throws.
   */
  onState(_: unknown, name: string) {
    this.holder.destroyChildren();
    // The ending matches both book states, the one for a skin and the one for a hero, and the
    // other four get the info panel.
    const prefab = name.endsWith('收藏册') ? 'collectionView' : 'heroSkinInfoView';
    const panel = ViewUtil.createPrefabNode(`prefabs/win/illustratedbook/${prefab}`)!;
    this.holder.addChild(panel);
    // The panel is already in the tree when it is opened. The pair is spread into arguments: [7,
    // 701] becomes `open(7, 701)`, and [9] becomes `open(9)` with no skin named.
    panel.component(TabView)?.open(...STATES[name]);
  }
}

/** The skin panel for heroes with few and with many skins, and the books of a skin and of a hero. */
export function open(parent: Node) {
  const [view, art, holder] = [ref(Sheet), ref(RuntimeImg), ref(Node)];
  const page = (
    <node width={1600} height={900}>
      <FillsParent />
      <Sheet ref={view} art={art} holder={holder} />
      <Backdrop picture="popup/bg/bg" dim={0.3} />
      <node>
        <Sprite />
        <RuntimeImg ref={art} />
        <Cover />
      </node>
      <node ref={holder}>
        <FillsParent />
      </node>
      <node height={44}>
        <Widget top={20} />
        <Layout kind="row" spacing={14} fit="width" />
        {Object.keys(STATES).map((name) => (
          <SmallButton name={name} label={name} onClick={call(view, 'onState', name)} />
        ))}
      </node>
    </node>
  );
  parent.addChild(instantiate(page));
}
