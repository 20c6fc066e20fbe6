import { expect, onTestFinished } from 'vitest';
import type { Battle } from '../server/battle/hosting/battle.ts';
import type { BattleSetup } from '../server/battle/hosting/setup.ts';
import { startServer } from '../server/index.ts';
import { type GamePage, type Inside, openGame } from './page.ts';

declare global {
  interface Window {
    hasCaughtUp?: boolean;
  }
}

export const HOSTS = ['phone', 'desktop'] as const;
export const ACCOUNT = 'normal';
/** The roles of the player and of the robot. */
export const [ME, FOE] = [101, 102];

type Host = (typeof HOSTS)[number];
type Server = Awaited<ReturnType<typeof startServer>>;

/** Cards have glided to their places by then, and a button that has answered takes taps again. */
const STEPS_TO_REST = 24;
const PLAYER_BEGINS: BattleSetup = { firstSeat: 1, noSwap: true };

/**
 * A player's battles in the real page. The server's time stands, so no robot moves and no deadline passes until the
 * test lets it: however slow the machine is, the same things happen in the same order.
 */
export class Table {
  private running: Battle | undefined;
  private scene = '';
  private stations = 0;

  private constructor(
    readonly game: GamePage,
    readonly server: Server,
    private readonly road: string,
    readonly account: string,
  ) {}

  /** At the sign-in. `road` begins the names of the screenshots. */
  static async open(road: string, host: Host): Promise<Table> {
    const server = await startServer({ seed: 1, timeStands: true, log: failOnError });
    onTestFinished(() => server.stop());
    return Table.openAt(server, ACCOUNT, road, host);
  }

  /** The page of one more player of a server. */
  static async openAt(server: Server, account: string, road: string, host: Host): Promise<Table> {
    const game = await openGame({ host, size: { width: host === 'phone' ? 2000 : 1600, height: 900 } });
    return new Table(game, server, `${road} ${host}`, account);
  }

  get battle(): Battle {
    if (!this.running) throw new Error('no battle has been started');
    return this.running;
  }

  async signIn() {
    const { game, server } = this;
    await game.inScene('loginscene');
    await game.inGame(({ WebSocketMgr }, Port) => void Object.assign(WebSocketMgr.instance, { Port }), server.port);
    await game.signIn(this.account);
  }

  /** From the lobby. The player begins unless told otherwise. */
  async start(setup: BattleSetup, modeId = 3) {
    await this.game.inScene('lobbyscene');
    this.server.startBattle(this.account, modeId, { ...PLAYER_BEGINS, ...setup });
    await this.sitDown();
  }

  /** From the versus screen, which stands until this is called. */
  async startMatched(setup: BattleSetup) {
    const { world } = this.server;
    const { room } = world.account(this.account);
    world.matchedSetup = { ...PLAYER_BEGINS, ...setup };
    while (room && !room.battle) world.clock.advance(0.5);
    await this.sitDown();
  }

  private async sitDown() {
    this.running = this.server.world.account(this.account).room?.battle;
    this.scene = this.battle.contestants.length > 2 ? 'battlescenemultiplayer' : 'battlescene1v1';
    await this.game.inScene(this.scene);
  }

  async reload() {
    await this.game.page.reload();
    await this.signIn();
    await this.game.inScene(this.scene);
    await this.catchUp();
  }

  station(name: string) {
    return this.game.screenshot(`${this.road} ${String(++this.stations).padStart(2, '0')} ${name}`);
  }

  // Time

  rest(steps = STEPS_TO_REST) {
    return this.game.rest(steps);
  }

  /** Waits until the page has shown all that the server has said. */
  async catchUp() {
    // No client reads this message, but it waits in line like the others.
    await this.game.inGame(({ ProtoBufId, WebSocketMgr: { instance } }) => {
      window.hasCaughtUp = false;
      instance.removeAll(window);
      instance.on(ProtoBufId.LOGICMSG_CNOTIFYCANCEL, () => Object.assign(window, { hasCaughtUp: true }), window);
    });
    this.server.world.account(this.account).session?.send('CNotifyCancel');
    await this.game.until(() => window.hasCaughtUp);
    await this.rest();
  }

  /** The server's time runs as long as only the robot is waited for. */
  async letRobotPlay() {
    const { match } = this.battle;
    while (match.waiting && !match.waiting.roleIds.includes(ME)) this.server.world.clock.advance(0.5);
    // From game over the page holds everything back.
    if (!match.outcome) await this.catchUp();
  }

  /** The player's countdown runs out, in the page and then at the server. */
  async missDeadline() {
    await this.game.inGame(({ ButtonbarArea, stage, step }) => {
      while (stage.world.componentBelow(ButtonbarArea)?.timebar.node.activeInTree) step();
    });
    const { match } = this.battle;
    for (const id = match.waiting?.id; match.waiting?.id === id; ) this.server.world.clock.advance(0.5);
    await this.catchUp();
  }

  // Touching

  /** By names such as "进攻3"; at the left edge, which is all that is seen of a card in a full hand. */
  async tapCards(...names: string[]) {
    for (const name of names) {
      const spot = await this.game.until(({ OperateArea, stage }, name) => {
        const views = stage.world.componentBelow(OperateArea)?.cardComps;
        const box = views?.find(({ card }) => `${card?.name}${card?.num || ''}` === name)?.node.worldBox();
        return box && { x: box.x + 25, y: box.y + box.height / 2 };
      }, name);
      await this.game.tap(spot);
      await this.rest();
    }
  }

  /** Taps a button that answers the open question, and waits until the player is asked again. */
  async answer(button = 'confirm_btn') {
    const { match } = this.battle;
    const question = () => `${match.waiting?.id} ${match.waiting?.roleIds}`;
    const before = question();
    await this.game.tapOn(button);
    await expect.poll(question, { message: `the answer by ${button}` }).not.toBe(before);
    await this.letRobotPlay();
  }

  /** A card whose target is obvious. */
  async play(card: string) {
    await this.tapCards(card);
    await this.answer();
  }

  // Reading

  /** What the question says, with the words on its buttons. */
  async question() {
    return this.shownIn('buttonbarArea');
  }

  /** All that can be read below the first shown node of that name. */
  shownIn(name: string) {
    return this.game.inGame(({ Label, RichText, stage }, name) => {
      const nodes = [stage.world];
      for (const node of nodes) nodes.push(...node.children.filter(({ active }) => active));
      const top = nodes.find((node) => node.name === name);
      const texts = top ? [...top.componentsBelow(Label), ...top.componentsBelow(RichText)] : [];
      return texts.flatMap(({ node, text }) => (node.activeInTree ? text.replace(/<[^>]*>/g, '') : [])).join();
    }, name);
  }

  /** The names of its cards, from left to right. */
  hand(which: 'all' | 'selected' = 'all') {
    return this.game.inGame(({ OperateArea, stage }, which) => {
      const cards = stage.world.componentBelow(OperateArea)?.cardComps.flatMap(({ card }) => card ?? []) ?? [];
      return cards.filter((card) => which === 'all' || card.selected).map((card) => `${card.name}${card.num || ''}`);
    }, which);
  }

  /** The player's and the robot's, unless other roles are named. */
  hitPoints(roleIds = [ME, FOE]) {
    const read = ({ BattleMgr }: Inside, ids: number[]) => ids.map((id) => BattleMgr.getRoleById(id)?.hp);
    return this.game.inGame(read, roleIds);
  }

  /** Waits until the result stands and its word has dropped in; gives the kind of result. */
  async result() {
    await this.game.inWindow('gameResult');
    await this.rest(90);
    return this.game.inGame(({ WinMgr }) => Number(WinMgr.getWin(WinMgr.GAME_RESULT)?.result.resName?.at(-1)));
  }
}

function failOnError(text: string, error?: unknown) {
  expect.soft(error, text).toBeUndefined();
}
