/*
 * Shows hero and skin tiles in a grid, one for each state, above a row of buttons that open the
 * windows for gains. `open` first gives the player items, skins and a battle pass, because the
 * tiles and windows read the same shared data. `Sheet.start` builds the tiles from the two state
 * tables, and the buttons call `onOpen` with a key of `WINDOWS`, or `onCrowd`, which swaps the
 * grid for sixty small heroes. Gains are made as server messages and turned into display data, so
 * they take the same way as real ones.
 */
import { Component, call, instantiate, Layout, Node, ref } from '#engine';
import { Backdrop, FillsParent, SmallButton } from '#kit';
import { cmsg, gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { showItemDataOf } from '#src/data/player/showItemData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AliveState, WarningIconType } from '#src/shell/gameEnum.ts';
import { BossItemComp } from '#src/ui/heroes/bossItemComp.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { HeroSkinComp } from '#src/ui/heroes/heroSkinComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const [GOLD, STONE, SHARD, CHEST] = [100099, 10017, 4444449, 700001];
/**
 * Turns ids into packs of one, except for `GOLD`, which comes as 500.
 */
const packs = (...ids: number[]) => ids.map((Id) => ({ Id, Count: Id === GOLD ? 500 : 1 }));
/**
 * A gain the player already had: the item under `Id` is replaced by 40 of `SHARD`.
 */
const duplicate = (Id: number) => ({ source_item: { Id, Count: 1 }, new_items: [{ Id: SHARD, Count: 40 }] });
/**
 * Wraps the message for the window. The second argument is 0 but for the battle pass entry, which
 * passes 1.
 */
const gain = (message: Parameters<typeof cmsg.CNotifyGetItems.create>[0], getType = 0) =>
  WinMgr.showGetItemWin(showItemDataOf(cmsg.CNotifyGetItems.create(message), getType));

/**
 * The keys are the button labels as well as the names that `onOpen` receives.
 */
const WINDOWS: Record<string, () => unknown> = {
  获得神灵: () => gain({ get_items: packs(300001, 300023, GOLD) }),
  获得皮肤: () => gain({ get_items: packs(400101, 400102), replace_items: [duplicate(401401)] }),
  获得构筑: () => gain({ get_items: packs(200006, 200026), replace_items: [duplicate(200001)] }),
  // Seven replaced heroes and no new item, the case in which nothing but duplicates was gained.
  重复神灵: () => gain({ replace_items: [300002, 300005, 300007, 300012, 300013, 300018, 300025].map(duplicate) }),
  三倍道具: () => gain({ get_items: packs(GOLD, STONE, CHEST), buy_bonus_multi: 3 }),
  // Takes the first 14 items of the configuration, enough to see how the window copes with many.
  大量道具: () =>
    gain({
      get_items: packs(
        ...ItemDataMgr.GetConfData()
          .slice(0, 14)
          .map(({ Id }) => Id),
      ),
    }),
  通行证: () => gain({ get_items: packs(GOLD, STONE) }, 1),
  宝箱预览: () => WinMgr.showWin(WinMgr.ChestPreviewWin, WinMgr.None, CHEST),
  神灵信息: () => WinMgr.showWin(WinMgr.HEROINFO, WinMgr.None, 23, 1),
};

/**
 * Counts in seconds from the server's clock, so a part of a day works too: 0.04 days are 3456
 * seconds, a little under an hour.
 */
const inDays = (days: number) => GameCore.serverTimeStamp + days * 86400;

/**
 * Each entry has a hero id and a function that brings its view into the state. The order is that
 * of the grid, and an empty function leaves the view as `createHero` made it.
 */
const HERO_STATES: [heroId: number, set: (view: HeroItemComp) => unknown][] = [
  [7, () => {}],
  [1, (view) => view.setWarningType(WarningIconType.New)],
  [5, (view) => view.setWarningType(WarningIconType.Warning)],
  [18, (view) => Object.assign(view, { selected: true, expiredTime: inDays(0.04) | 0 })],
  [3, (view) => Object.assign(view, { isOwn: false })],
  [13, (view) => Object.assign(view, { showZsl: true, isOwn: false })],
  [25, (view) => view.initAttribute(10, 12, 8)],
  [23, (view) => Object.assign(view, { recommend: true })],
  [14, (view) => Object.assign(view, { recommend: true, preSelected: true }).setRecommend(false)],
  [20, (view) => Object.assign(view, { preSelected: true, selectedComfirm: true })],
  [9, (view) => Object.assign(view, { usedInLadder: true })],
  [6, (view) => view.setAliveState(AliveState.Win)],
  [21, (view) => view.setAliveState(AliveState.Lost)],
  [11, (view) => Object.assign(view, { selectedBan: true })],
  [16, (view) => Object.assign(view, { isNewGet: false })],
  [10000, (view) => view.hideAttriNode()],
  [999, () => {}],
];

/**
 * Skins 101 and 402 are among those `pretendPlayer` gives, the second for a limited time; 1701 and
 * 1301 are not.
 */
const SKIN_STATES: Partial<HeroSkinComp>[] = [
  { skinId: 101, skinIsUsing: true, selected: true },
  { skinId: 402 },
  { canShowGetway: true, skinId: 1701 },
  { skinId: 1301 },
];

/** Somebody with the gods' token, some skins, and a battle pass under way. */
function pretendPlayer() {
  UserDataMgr.itemData.addItem(gamedef.Item.create({ item_id: ItemDataMgr.GODSTOKENFREE, count: 1 }));
  UserDataMgr.itemData.addItem(gamedef.Item.create({ item_id: SHARD, count: 500 }));
  // Only skin 402 runs out, in three days. The others carry 0 as their expiry.
  const skins = [101, 102, 402, 1401].map((skin_id) => ({ skin_id, expire_time: skin_id === 402 ? inDays(3) : 0 }));
  UserDataMgr.skinData.addSkins(skins.map(gamedef.Skin.create), true);
  UserDataMgr.bpData.data = gamedef.BattlePass.create({ season_id: 1, level: 12 });
}

/**
 * Asks `HeroItemComp` for the node instead of building the prefab here, to match `returnNode`,
 * which takes the nodes of the crowd back.
 */
function createHero(heroId: number): HeroItemComp {
  return Object.assign(HeroItemComp.createNode()!.component(HeroItemComp)!, { enableTips: true, heroId });
}

class Sheet extends Component {
  states!: Node;
  crowd!: Node;

  /**
   * Each view gets its state before it joins the grid. With 17 heroes, 4 skins and the boss there
   * are 22 tiles, which makes three rows of eight columns.
   */
  override start() {
    for (const [heroId, set] of HERO_STATES) {
      const view = createHero(heroId);
      set(view);
      this.states.addChild(view.node);
    }
    for (const state of SKIN_STATES)
      this.states.addChild(Object.assign(ViewUtil.createHeroSkin()!.component(HeroSkinComp)!, state).node);
    const boss = ViewUtil.createPrefabNode('prefabs/game/bossItem')!.component(BossItemComp)!;
    this.states.addChild(Object.assign(boss, { bossId: 10001 }).node);
  }

  onOpen(_: unknown, name: string) {
    WINDOWS[name]();
  }
  /** Sixty small ones in place of the states, and back. */
  onCrowd() {
    // Flipped first; the rest of the method goes by the new value.
    this.states.active = !this.states.active;
    // Walks over a copy, since giving nodes back can change the list of children during the loop.
    for (const node of [...this.crowd.children]) HeroItemComp.returnNode(node);
    // The states are back in view, so the crowd, emptied just above, stays empty.
    if (this.states.active) return;
    const heroes = HeroDataMgr.heroCards.filter((hero) => !hero.HideInBook);
    // Starts over when the heroes run out: with 50 of them, the view at i = 50 shows the first
    // again. It needs at least one hero that isn't hidden. Twelve columns make five rows of the
    // sixty.
    for (let i = 0; i < 60; i++) this.crowd.addChild(createHero(heroes[i % heroes.length].Id).node);
  }
}

/**
 * The grid and the crowd share one place and are never meant to be filled together; the crowd is
 * scaled to 0.58 so that twelve columns fit.
 */
function heroes() {
  const sheet = ref(Sheet);
  const [states, crowd] = [ref(Node), ref(Node)];
  return (
    <node width={1600} height={900}>
      <FillsParent />
      <Sheet ref={sheet} states={states} crowd={crowd} />
      <Backdrop picture="popup/bg/bg" dim={0.3} />
      <node ref={states} y={30}>
        <Layout kind="grid" columns={8} spacing={7} cell={{ width: 191, height: 266 }} fit="both" />
      </node>
      <node ref={crowd} y={30} scaleX={0.58} scaleY={0.58}>
        <Layout kind="grid" columns={12} spacing={12} fit="both" />
      </node>
      <node y={-416} height={44}>
        <Layout kind="row" spacing={14} fit="width" />
        {Object.keys(WINDOWS).map((name) => (
          <SmallButton label={name} onClick={call(sheet, 'onOpen', name)} />
        ))}
        <SmallButton label="六十张" onClick={call(sheet, 'onCrowd')} />
      </node>
    </node>
  );
}

/** Heroes and skins in every state, and the windows that present gains. */
export function open(parent: Node) {
  // Must come before the page is built, as the tiles look up what the player owns.
  pretendPlayer();
  parent.addChild(instantiate(heroes()));
}
