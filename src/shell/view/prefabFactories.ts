import { type Component, type ComponentClass, log, type Node } from '#engine';
import { ResLoader } from '../res/resLoader.ts';

const create = (path: string) => PrefabFactories.createPrefabNode(path);

/** The part of `ViewUtil` that knows where shared views and pictures lie. It imports nothing that imports it. */
export class PrefabFactories {
  /** A new, detached tree, at once. A prefab that isn't loaded gives none, and a line in the log. */
  static createPrefabNode(path: string, bundle?: string): Node | undefined {
    const prefab = ResLoader.instance.get(path, 'prefab', bundle);
    if (!prefab) log.warn(`the prefab "${path}" is not loaded`);
    return prefab?.instantiate();
  }

  /** Puts a new view into a node, and gives the component on its root. */
  static addView<View extends Component>(parent: Node, path: string, type: ComponentClass<View>): View | undefined {
    const view = create(path)?.component(type);
    if (view) parent.addChild(view.node);
    return view;
  }

  /** For a prefab outside the loaded folders. One that fails never calls back. */
  static loadPrefabNode(path: string, take: (node: Node) => void) {
    ResLoader.instance.load(path, 'prefab', (_, prefab) => {
      if (prefab) take(prefab.instantiate());
      else log.error(`名为【${path}】的资源加载失败`);
    });
  }

  // ---- views that many screens share ----
  static createRuntimeImg = () => create('prefabs/common/runtimeImg');
  static createItem = () => create('prefabs/common/item');
  static createChestPreviewItemItem = () => create('prefabs/common/chestPreviewItem');
  static createBuildcard = () => create('prefabs/common/buildcardview');
  static createPubcard = () => create('prefabs/common/pubcardview');
  static createCard = () => create('prefabs/game/card');
  static createHeroItem = () => create('prefabs/common/heroItem');
  static createUserHead = () => create('prefabs/common/userHead');
  static createSpineNode = () => create('prefabs/common/runtimespine');
  static createHeroSkin = () => create('prefabs/common/heroSkin');
  static createCountdownLabel = () => create('prefabs/win/illustratedbook/countdownLabel');
  static createAttributeLabel = () => create('prefabs/win/illustratedbook/attrilabel');
  static createQuestRewardItem = () => create('prefabs/common/rewardItem');
  // These only once the adventure has loaded its folder.
  static createHeroSpiritItem = () => create('adventure/prefabs/herospirit/heroSpiritItem');
  static createHeroSpiritSkillItem = () => create('adventure/prefabs/herospirit/heroSpiritSkillsItem');

  // ---- pictures: the first is preloaded, the others are for a `RuntimeImg` ----
  static getCurrencyIconPath = (id: number | string) => `base/baseui/currency_${id}`;
  static getCardBigPath = (id: number | string) => `card_big/${id}`;
  static getTitleIconPath = (id: number | string) => `title/${id}`;
  static getheadIconPath = (id: number | string) => `avatar/${id}`;
  static getLadderRankIconPath = (rank: number | string) => `laddericon/ladder_${rank}`;
  static getGameBorder = (id: number | string) => `gameborder/${id}`;
  static getChatbubble = (id: number | string) => `chatbubble/${id}`;
  static getUserTipBg = (id: number | string) => `userTips/${id}`;
}
