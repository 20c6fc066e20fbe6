/*
 * Signs a new player in at the game server and then shows a sheet with one button for each state
 * of the hero panel. The buttons call `Sheet.onState`, which looks the name up in `STATES`; the
 * entry picks a fitting hero, card or skin from the configuration and has the sheet build it.
 * Every view goes through `clear`, which replaces the last page and sets the picture behind it.
 * What counts as owned or affordable comes from the signed-in player's data, so the sheet is built
 * only after the sign-in.
 */
import { Component, call, instantiate, Layout, Node, ref, Sprite, stage, Widget } from '#engine';
import { Backdrop, Compose, FillsParent, SmallButton, Text } from '#kit';
import { gameconf, gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { heroAttributeComp } from '#src/ui/heroes/heroAttributeComp.ts';
import { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { HeroAttributeViewCtrl } from '#src/windows/collection/heroAttributeViewCtrl.ts';
import { Cover } from '../../resources/kit/backdrop.tsx';

const { RCTBuildCard, RCTHero, RCTSkin } = gameconf.RecruitCategoryType;

const DESIGN = gamedef.WorkshopHeroInfo.create({
  design_id: 1,
  hero_base_data: { atk: 3, hp: 12, strength: 2, intellect: 3, speed: 6, main_stats: gameconf.HeroStatType.HSTSpeed },
});

const isOwn = (heroId: number) => !!UserDataMgr.heroData.getHeroById(heroId);
/**
 * Finds the first hero in the book that fits, and falls back to hero 1 when none does, so the
 * caller always has an id to show.
 */
const heroThat = (fits: (heroId: number) => boolean) =>
  HeroDataMgr.heroCards.find(({ Id, HideInBook }) => !HideInBook && fits(Id))?.Id ?? 1;
const skinThat = (isAffordable: boolean) =>
  HeroDataMgr.heroSkins.find(({ Id, ComposeReqItem: [cost] = [] }) => {
    // A skin without a price or one already owned has nothing to compose, whichever kind is asked
    // for.
    if (!cost || UserDataMgr.skinData.isOwnSkin(Id)) return false;
    // The comparison of counts binds tighter than `===`. With 40 of an item that costs 100 it
    // gives false, so the skin is taken when an unaffordable one is wanted.
    return isAffordable === UserDataMgr.getItemCount(cost.Id) >= cost.Count;
  });

/**
 * The keys serve as button labels and as the names that come back to `onState`, so renaming one
 * here is enough.
 */
const STATES: Record<string, (sheet: Sheet) => void> = {
  已拥有: (sheet) => sheet.showInTab(heroThat(isOwn)),
  未拥有: (sheet) => sheet.showInTab(heroThat((id) => !isOwn(id) && HeroDataMgr.isSuperRare(id))),
  工坊设计(sheet) {
    // Gathers the spells of three heroes for the design; a hero without a card adds none.
    const spell_ids = [2, 5, 7].flatMap((id) => HeroDataMgr.getHeroCard(id)?.SpellIds ?? []);
    // The list is filled before the panel gets its design id, and that id matches `design_id` in
    // `DESIGN`.
    WorkShopDataMgr.instance.heroVoteList = [{ ...DESIGN, spell_ids }];
    Object.assign(sheet.newPanel(1), { designId: 1, heroId: 1 });
  },
  创建角色: (sheet) => sheet.newPanel(14).showCreateRoleAttirbuteComp(14),
  合成: (sheet) => sheet.showComposing(),
};

class Sheet extends Component {
  art!: RuntimeImg;
  holder!: Node;

  override start() {
    STATES.已拥有(this);
  }
  onState(_: unknown, name: string) {
    STATES[name](this);
  }

  /**
   * Shows the panel as the collection window has it. An owned hero needs no more; for any other, a
   * compose control is added along with a listener that redraws the panel when heroes are updated
   * and hides the control once the hero is owned.
   */
  showInTab(heroId: number) {
    const tab = this.clear(heroId).addComponent(HeroAttributeViewCtrl);
    tab.init(heroId);
    if (isOwn(heroId)) return;
    const compose = this.addCompose(tab.node, -110, -320, '', RCTHero);
    compose.showHeroCompose(heroId);
    const onUpdate = () => {
      tab.updateView();
      compose.node.active = !isOwn(heroId);
    };
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, onUpdate, tab);
  }

  /**
   * Builds the bare panel without the collection's controller. The caller gets the component and
   * sets it up, as the workshop and role creation states do.
   */
  newPanel(heroId: number): heroAttributeComp {
    const node = ViewUtil.createPrefabNode('prefabs/win/illustratedbook/heroAttributeView')!;
    this.clear(heroId).addChild(node);
    return node.component(heroAttributeComp)!;
  }

  /** Two legendary cards, which share their fragments, a skin that can be paid for and one that can't. */
  showComposing() {
    const page = this.clear(0);
    // Picks by price: the first two cards whose first requirement has a count of 1800.
    const cards = CardDataMgr.BuildCards.filter((card) => card.ComposeReqItem?.[0].Count === 1800).slice(0, 2);
    // The cards stand at x -480 and -160 and the skins below at 160 and 480, one row of four with
    // steps of 320. Only the first card is given a category.
    for (const [i, { Id, Name }] of cards.entries())
      this.addCompose(page, -480 + 320 * i, 0, Name, i ? undefined : RCTBuildCard).showBuildcardCompose(Id);
    // Either search may find nothing; its place then stays empty and the other skin keeps its own.
    for (const [i, skin] of [skinThat(true), skinThat(false)].entries())
      if (skin) this.addCompose(page, 160 + 320 * i, 0, skin.Name, RCTSkin).showSkinCompose(skin.Id);
  }

  private addCompose(parent: Node, x: number, y: number, name: string, category?: gameconf.RecruitCategoryType) {
    const node = instantiate(
      <node x={x} y={y}>
        <Text y={120} text={name} size={26} />
        <Compose />
      </node>,
    );
    parent.addChild(node);
    const compose = node.componentBelow(ComposeViewComp)!;
    // Left alone when no category is given, so the control keeps the one it starts with.
    if (category) compose.category = category;
    return compose;
  }

  /** An empty page in front of a hero's picture. */
  private clear(heroId: number): Node {
    // Hero 0 stands for a page without a picture, as the composing state uses it.
    this.art.node.active = heroId !== 0;
    if (heroId) this.art.loadFullSkinById(UserDataMgr.heroData.getHeroSkinId(heroId));
    this.holder.destroyChildren();
    const page = instantiate(
      <node>
        <FillsParent />
      </node>,
    );
    this.holder.addChild(page);
    return page;
  }
}

/**
 * The page holder comes after the picture and before the buttons, so pages are drawn over the art
 * and the row of buttons stays on top of both.
 */
function sheet() {
  const [view, art, holder] = [ref(Sheet), ref(RuntimeImg), ref(Node)];
  return (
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
        <Widget bottom={12} />
        <Layout kind="row" spacing={14} fit="width" />
        {Object.keys(STATES).map((name) => (
          <SmallButton name={`state ${name}`} label={name} onClick={call(view, 'onState', name)} />
        ))}
      </node>
    </node>
  );
}

/** Waits for the change of scene that `go` begins. */
function nextScene(go: () => void) {
  // The listener is added once `go` has returned, so `go` must only begin the change and the scene
  // must be entered later.
  go();
  return new Promise((entered) => stage.once('scene', entered));
}

/** The hero's attribute panel and the compose control in every state, for a new `normal` player of the game server. */
export async function open() {
  // Points the game's connection at the host and port that served this page.
  const connection = Object.assign(WebSocketMgr.instance, { Host: location.hostname, Port: Number(location.port) });
  // Only the login scene leads a sign-in, and that ends in the lobby.
  await nextScene(() => GameCore.loadScene('loginscene'));
  // The time in the account name makes it a different one at each opening, so earlier runs leave
  // no heroes or items behind.
  await nextScene(() => connection.Connect(false, () => connection.ReqAccountAuth(`normal gallery ${Date.now()}`)));
  await nextScene(() => GameCore.loadScene('bare'));
  // Takes no parent, unlike the other pages: the scene changes have replaced whatever stood there,
  // so the sheet is added to the node `shown` of the scene that is now current.
  stage.scene?.root.child('shown')?.addChild(instantiate(sheet()));
}
