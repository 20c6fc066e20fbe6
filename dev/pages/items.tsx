/*
 * Builds a page of item views, quest chests, player heads and prices in five titled rows, fed by a
 * made-up player. `open` fills that player's data first, so views that read it as they start find
 * money, an item and quests in place. `items` then describes the tree, with the samples worked out
 * from the item table, and the markup carries what can be given there. The rest is set in
 * `Sheet.start`, which finds the views below the root node by class and fills them by position.
 */
import { type Children, Component, instantiate, Layout, type Node, ref } from '#engine';
import { Backdrop, colors, FillsParent, Price, QuestStrip, StruckPrice, Text, UserHead } from '#kit';
import { gameconf, gamedef } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BannerItemType } from '#src/shell/gameEnum.ts';
import { CurrencyView } from '#src/ui/banner/currencyView.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { lookOf } from '#src/ui/items/itemLook.ts';
import { PriceComp } from '#src/ui/items/priceComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { QuestRewards } from '#src/ui/items/questRewards.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import Currencies from '../../resources/prefabs/common/currencyview.tsx';
import { SampleItems } from '../sampleItems.ts';

const { CURTDiamond, CURTGold } = gameconf.CurrencyType;
const { DT_VIP, DT_ITEM_BONUS } = gamedef.GameOver_DetailType;
/**
 * STONE is used in several places that must agree: the pretend player owns 12 of it, `Sheet`
 * refreshes the views with this id, and one of the prices asks for 5 of it.
 */
const [STONE, CHEST, SHARD, UNKNOWN] = [10017, 700004, 100101, 999999];
/**
 * `pretendPlayer` enters the first as rewarded and the second as complete and leaves the others
 * without data, so the strip has different states to show.
 */
const QUESTS = QuestDataMgr.DAILY_SCORE_QUESTIds.slice(0, 4);

/**
 * The fields sit under an `item` key, so the result can be spread beside flags such as `selected`
 * without a clash. `item(CHEST)` means one chest with an expire_time of 0.
 */
const item = (item_id: number, count = 1, expire_time = 0) => ({ item: { item_id, count, expire_time } });

/** Somebody with a little money, a new item, and a day's chests under way. */
function pretendPlayer() {
  // 80 diamonds fall short of the price of 100 further down, while 128400 gold covers the price of
  // 2000, so the page has a price of each sort.
  const baseInfo = gamedef.UserInfoForClient.create({ currency: { [CURTDiamond]: 80, [CURTGold]: 128400 } });
  GameCore.myUserData = Object.assign(new UserData(), { baseInfo });
  UserDataMgr.itemData.addItem(gamedef.Item.create({ item_id: STONE, count: 12 }), true);
  const quests = UserDataMgr.questData;
  quests.initRewardedQuest(gamedef.RewardedQuest.create({ quest_id: QUESTS[0] }));
  quests.initQuestData(
    gamedef.QuestData.create({ quest_id: QUESTS[1], status: gamedef.QuestStatus.QUEST_STATUS_COMPLETE }),
  );
}

/**
 * The title starts at -770 and the content at -690, which leaves 80 units for the title. The inner
 * node has no width of its own: the layout fits it to the children, and with `anchorX` 0 it grows
 * to the right.
 */
const Row = ({ y, title, children }: { y: number; title: string; children: Children }) => (
  <>
    <Text x={-770} y={y} anchorX={0} text={title} size={22} color={colors.title} />
    <node x={-690} y={y} anchorX={0} height={118}>
      <Layout kind="row" spacing={40} align="center" fit="width" />
      {children}
    </node>
  </>
);

class Sheet extends Component {
  strip!: QuestRewards;

  override start() {
    // The indexes used below count on matches coming in the order of the markup, so moving
    // elements there can shift which one gets which value.
    const below = <T extends Component>(type: new () => T) => this.node.componentsBelow(type);
    this.strip.questIds = QUESTS;
    below(CurrencyView)[0].updateCurrencyItem(
      [STONE, SHARD],
      [BannerItemType.workshopScoreDesign, BannerItemType.workshopScoreVip],
    );
    // The stone can stand in more than one row, so every view is checked instead of stopping at
    // the first.
    for (const view of below(ItemComp)) if (view.itemId === STONE) view.updateIsNew();
    for (const [i, head] of below(UserHeadComp).entries()) {
      // For the first head `i && ...` yields 0 without touching the list. The second head takes
      // entry 1, so entry 0 is never used, and a missing list gives undefined.
      head.headId = i && ItemDataMgr.headItemIds?.[i];
      head.borderId = i && ItemDataMgr.borderItemIds?.[i];
    }
    // Handed out by index to the `PriceViewComp`s found, so this order must follow that of the
    // price elements in the last row. A view past the fourth would get undefined, which
    // `Object.assign` ignores.
    const prices = [
      { currencyType: CURTGold, price: 2000 },
      { currencyType: CURTDiamond, price: 100 },
      { itemId: STONE, price: 5 },
      { currencyType: CURTDiamond, price: 100 },
    ];
    Object.assign(below(PriceComp)[0], { currencyType: CURTDiamond, price: 16888 });
    for (const [i, price] of below(PriceViewComp).entries()) Object.assign(price, prices[i]);
  }
}

function items() {
  const now = GameCore.serverTimeStamp;
  const strip = ref(QuestRewards);
  // A later item with the same frame overwrites the earlier one in the map, so each frame is left
  // with one item, the last in the table.
  const oneOfEachFrame = new Map(ItemDataMgr.GetConfData().map(({ Id }) => [lookOf(Id).frame, Id] as const));
  // `sort` without a comparator compares the pairs as text, "frame,id". The counts grow as powers
  // of six, 1, 6, 36, 216 and so on, to show short and long numbers.
  const qualities = [...oneOfEachFrame].sort().map(([, id], i) => item(id, 6 ** i));
  // Times are in seconds from `now`: one chest has three days left, one 1500 seconds or 25
  // minutes, and one ran out five seconds ago. Count 0 comes both with and without `enableBuy`, so
  // the two can be compared.
  const states = [
    { ...item(CHEST), selected: true },
    { ...item(CHEST), isRewarded: true },
    { ...item(CHEST), isBuyed: true },
    { ...item(CHEST), isLock: true },
    { enableBuy: true, ...item(CHEST, 0) },
    item(CHEST, 0),
    item(CHEST, 1, now + 3 * 86400),
    item(CHEST, 1, now + 1500),
    item(CHEST, 1, now - 5),
  ];
  // Both gold samples have the same count of 50, so whatever differs between them comes from
  // `addDetailType`. The shard is repeated for the same reason, with one flag changed each time.
  const marks = [
    item(STONE, 12),
    { addDetailType: DT_VIP, ...item(GameCore.goldID, 50) },
    { addDetailType: DT_ITEM_BONUS, ...item(GameCore.goldID, 50) },
    { ...item(SHARD), isProbalityReward: true },
    { ...item(SHARD), isFirstPass: true },
    { ...item(SHARD), isPerfectExpediton: true },
    { enableBg: false, ...item(SHARD) },
  ];
  return (
    <node width={1600} height={900}>
      <FillsParent />
      <Sheet strip={strip} />
      <Backdrop picture="popup/bg/bg" dim={0.3} />
      <node x={760} y={410}>
        <Currencies />
      </node>
      <Row y={300} title="品质">
        <SampleItems samples={[...qualities, item(UNKNOWN, 2)]} />
      </Row>
      <Row y={130} title="状态">
        <SampleItems samples={states} />
      </Row>
      <Row y={-40} title="标记">
        <SampleItems samples={marks} />
      </Row>
      <Row y={-220} title="头像">
        {[0, 1, 2, 3].map(() => (
          <UserHead />
        ))}
        <QuestStrip ref={strip} isVertical={false} space={60} />
      </Row>
      <Row y={-360} title="价格">
        <Price />
        <Price />
        <Price showOwnCount />
        <Price showOwnCount />
        <StruckPrice />
      </Row>
    </node>
  );
}

/** Items in every quality, state and mark, with all else that shows what the player has. */
export function open(parent: Node) {
  pretendPlayer();
  parent.addChild(instantiate(items()));
}
