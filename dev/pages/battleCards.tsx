/*
 * Shows the views of a battle without a server: sheets of cards and equipment behind tabs, and a
 * row of buttons that open windows. Both are tables from a name to a function, and the names serve
 * as labels as well as keys. Gallery connects them: a tab empties the sheet, sets up the pretend
 * battle again and runs its entry, and a button runs its window's entry. The battle's data is
 * shared through BattleMgr, so it has to be set up before a sheet or window is built, and is
 * cleared when the page goes.
 */
import { Component, call, instantiate, Layout, Node, ref, Widget } from '#engine';
import { colors, FullWindow, SideTabs, SmallButton, Text } from '#kit';
import { gameconf, logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { Card } from '#src/battle/model/card.ts';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import { CardArea } from '#src/battle/views/cards/cardArea.ts';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { rowSlots } from '#src/battle/views/cards/rowSlots.ts';
import { StackCardArea } from '#src/battle/views/cards/stackCardArea.ts';
import { OtherEquipArea } from '#src/battle/views/equipment/otherEquipArea.ts';
import { SelfEquipArea } from '#src/battle/views/equipment/selfEquipArea.ts';
import { burnAway } from '#src/ui/cards/burn.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import EquipAreaSelf from '../../resources/prefabs/game/equipAreaSelf.tsx';
import Table from '../../resources/prefabs/game/stackCardArea.tsx';
import {
  ENEMY,
  ME,
  moveCards,
  pretendBattle,
  sampleCard,
  tellBuff,
  tellSpellData,
  wear,
  zoneOf,
} from '../sampleBattle.ts';

const { CZTPile, CZTDiscard, CZTStack, CZTRemove, CZTHand, CZTEquip, CZTJudge } = gameconf.CardZoneType;
const HAND = [78, 79, 13, 4, 7, 78, 167, 79, 10, 15, 172, 37, 19, 6, 133];
const WAIT = { wait_time: 30 };

/**
 * The callback starts the next round, and prepareBurn comes first in each, so the card burns over
 * and over for as long as burnAway calls back.
 */
function burnAgainAndAgain(view: CardComp) {
  view.prepareBurn();
  burnAway(view.img, 3, () => burnAgainAndAgain(view));
}

/** A template, or 0 for a back, and what is done with its view. */
const STATES: Record<string, [tmplId: number, change?: (view: CardComp) => unknown]> = {
  进攻: [78],
  防守: [79],
  治疗: [13],
  属性: [4],
  效果: [7],
  构筑: [15],
  动态: [37, (view) => view.init(Object.assign(sampleCard(37), { is_dynamic: true }))],
  卡背: [0],
  构筑卡背: [0, (view) => view.updateUI(true)],
  选中: [78, (view) => Object.assign(view, { enableSelectedBorder: true, selected: true })],
  不可用: [79, (view) => (view.activated = false)],
  封禁: [12, (view) => Object.assign(view, { activated: false, banRemain: 2 })],
  提示: [78, (view) => view.updatePromptNode(true)],
  队友需要: [13, (view) => (view.isTeamRequested = true)],
  判定生效: [5, (view) => view.playJudgeResult(1)],
  判定无效: [6, (view) => view.playJudgeResult(2)],
  胜: [1, (view) => (view.duelResult = 1)],
  负: [2, (view) => (view.duelResult = 2)],
  平: [3, (view) => (view.duelResult = 3)],
  幻象: [79, (view) => view.playBossVirtual(true, () => {})],
  燃烧: [186, burnAgainAndAgain],
};

/**
 * Without a card the view is still initialised, with undefined, which is how the states with
 * template 0 ask for a back.
 */
function cardIn(parent: Node, card: Card | undefined, x: number, y: number): CardComp {
  const view = ViewUtil.createCard()!.component(CardComp)!;
  view.init(card);
  view.node.setPosition(x, y);
  parent.addChild(view.node);
  return view;
}

/**
 * The count is given apart from the cards, so a zone can have cards that are not shown: an empty
 * list with a count of 7 stands for seven unknown ones. The zone is the enemy's in all uses.
 */
const zone = (type: gameconf.CardZoneType, cards: readonly Card[], card_count = 0) => ({
  zone_id: zoneOf(ENEMY, type),
  cards,
  card_count,
});

const SHEETS: Record<string, (sheet: Node) => void> = {
  状态(sheet) {
    for (const [i, [name, [tmplId, change]]] of Object.entries(STATES).entries()) {
      // Seven to a row, with the fourth column at x 0. The ninth state has i = 8, so it stands in
      // column 1 of row 1: x = (1 - 3) * 180 = -360 and y = 270 - 224 = 46.
      const [x, y] = [((i % 7) - 3) * 180, 270 - Math.floor(i / 7) * 224];
      const view = cardIn(sheet, tmplId ? sampleCard(tmplId) : undefined, x, y);
      view.setScale(0.86 / view.originScale);
      // Comes after the view has its card, place and scale, because a change may replace what init
      // has set: the dynamic state even calls init again with another card.
      change?.(view);
      sheet.addChild(instantiate(<Text x={x} y={y - 108} text={name} color={colors.soft} />));
    }
  },
  排列(sheet) {
    const hand = HAND.map((tmplId) => cardIn(sheet, sampleCard(tmplId), 0, 255));
    // All cards are first put at x 0 and then spread, since the slots depend on the number of
    // cards and on a card's width, which is read from the first view.
    for (const [i, x] of rowSlots(hand.length, hand[0].width, 980).entries()) hand[i].node.x = x;

    const table = instantiate(<Table y={35} />);
    sheet.addChild(table);
    // The table learns its three zones before the moves below, which name only zones and never the
    // table itself.
    table.component(StackCardArea)!.initZoneEvent(CZTDiscard, CZTStack, CZTRemove);
    moveCards([78, 79].map(sampleCard), zoneOf(ME, CZTHand), CZTDiscard);
    moveCards([sampleCard(11)], zoneOf(ME, CZTHand), CZTStack);
    moveCards([sampleCard(5)], CZTPile, CZTStack);
    moveCards([sampleCard(186)], zoneOf(ME, CZTHand), CZTRemove);

    const area = ViewUtil.createPrefabNode('prefabs/game/cardArea')!;
    area.y = -190;
    sheet.addChild(area);
    // Two cards are known, but the count says 3.
    area.component(CardArea)!.addCards(zone(CZTHand, [13, 8].map(sampleCard), 3));
  },
  装备(sheet) {
    const own = instantiate(<EquipAreaSelf y={60} />);
    const other = new Node('other');
    other.setPosition(340, 130);
    // The first area is left without a role; only the other two are given one below.
    for (const node of [instantiate(<EquipAreaSelf x={-340} y={60} />), own, other]) sheet.addChild(node);
    // Both areas get their roles before anything is worn, so they are already tied to them when
    // the equipment and the spell data arrive.
    own.component(SelfEquipArea)!.roleId = ME;
    other.addComponent(OtherEquipArea).roleId = ENEMY;
    // Marks only the first of the cards that wear returns, so that marked and plain equipment can
    // be compared side by side.
    Object.assign(wear(ME, 134, 19, 29)[0], { activated: true, selected: true });
    wear(ENEMY, 29, 134, 23);
    for (const role of [ME, ENEMY]) {
      tellSpellData(role, 100029, { waitTurn: 2 });
      for (const spell of [100019, 100023])
        tellSpellData(role, spell, { equip_has_max_turn: true, equip_left_turn: 3 });
    }
    tellBuff(ME, SpellMaps.BUFF_YSLL);
  },
};

const spell = (id: number) => SpellMaps.createSpell(id, ME);

/**
 * The functions run at a click and not when the page is built, so each opening makes its question
 * and cards anew.
 */
const WINDOWS: Record<string, () => unknown> = {
  选牌() {
    const datas = [zone(CZTHand, [], 7), zone(CZTEquip, [14, 18].map(sampleCard))];
    const question = { spell_id: 100006, min_count: 1, max_count: 1, move_type: 2, can_cancel: true, datas };
    WinMgr.openSelectCard({ ...question, wait_time: logicmsg.WaitTimeBar.create(WAIT) }, spell(100006));
  },
  三个区域() {
    const datas = [zone(CZTHand, [], 2), zone(CZTEquip, [sampleCard(27)]), zone(CZTJudge, [sampleCard(10)])];
    WinMgr.openSelectCard({ spell_id: 100010, min_count: 2, max_count: 3, move_type: 1, datas }, spell(100010));
  },
  花色: () => spell(200087).responseAskoperate(logicmsg.CAskOperate.create({ target_id: ENEMY, wait_data: WAIT })),
  决斗() {
    const [own, other] = [78, 13].map(sampleCard);
    // The window is looked up at the time of this call, so it has to be open already; if it isn't,
    // the news is dropped. The delays all count from the click, not from one another.
    const tell = (seconds: number, opt_role_id: number, datas: number[]) => {
      const news = logicmsg.CNotifyOperateResult.create({ opt_role_id, datas });
      // The last argument is true only for news with role 0, here the last one, which carries the
      // result of both sides.
      WinMgr.getWin(WinMgr.duelCardWin)?.scheduleOnce(() => WinMgr.updateDuelCardWin(news, !opt_role_id), seconds);
    };
    WinMgr.showDuelCard(ME, ENEMY);
    tell(1, ENEMY, [ENEMY, 0]);
    tell(3, ME, [ME, own.id]);
    // Three values for each side: the role, its card's id and its card's number.
    tell(4, 0, [ME, own.id, own.num, ENEMY, other.id, other.num]);
  },
  暗置神灵: () => WinMgr.showWin(WinMgr.ROLEINFOWIN, WinMgr.None, 30, 8, [8, 0, 0, 2, 3, 5, 4, 0, 0, 3]),
  玩家信息() {
    // The enemy is dressed and given its buffs before the window opens, so that there is something
    // to show.
    wear(ENEMY, 14, 29);
    for (const buff of [2, 8, 26, 48]) tellBuff(ENEMY, buff, { caster_id: ME, mark: 1, duration: 2, stack: 2 });
    WinMgr.showBattleinfoNatvie(ENEMY, 8);
  },
  暗置玩家: () => WinMgr.showBattleinfoNatvie(ME, 0),
};

class Gallery extends Component {
  tabs!: TabGroup;
  sheet!: Node;

  override start() {
    // Listens before the tabs are filled, so that a change sent while filling them is not missed.
    this.tabs.node.on('onTabChanged', this.showSheet, this);
    // Each value is the place of its name in SHEETS, and showSheet picks the function by that same
    // place. The order of the entries is therefore the order of the tabs.
    this.tabs.init(Object.keys(SHEETS).map((label, value) => ({ label, value })));
  }
  override onDestroy() {
    BattleMgr.clear();
  }
  openWindow(_event: unknown, name: string) {
    WINDOWS[name]();
  }
  leave() {
    history.back();
  }

  private showSheet(index: number) {
    // The old views go before the battle is set up again, so that none of them is left to follow
    // the new one.
    this.sheet.destroyChildren();
    pretendBattle();
    Object.values(SHEETS)[index](this.sheet);
  }
}

function battleCards() {
  const gallery = ref(Gallery);
  // The same refs are handed to Gallery as properties and placed on the nodes below, which is how
  // its tabs and sheet fields get their values before start uses them.
  const parts = { tabs: ref(TabGroup), sheet: ref(Node) };
  return (
    <FullWindow title="战斗中的牌" onBack={call(gallery, 'leave')} tabs={<SideTabs ref={parts.tabs} />}>
      <Gallery ref={gallery} {...parts} />
      <node ref={parts.sheet} />
      <node height={44}>
        <Widget bottom={24} />
        <Layout kind="row" spacing={20} fit="width" />
        {Object.keys(WINDOWS).map((name) => (
          <SmallButton width={140} name={`open ${name}`} label={name} onClick={call(gallery, 'openWindow', name)} />
        ))}
      </node>
    </FullWindow>
  );
}

/** A battle's cards in all states and rows, its equipment, and the windows that answer its questions. */
export function open(parent: Node) {
  parent.addChild(instantiate(battleCards()));
}
