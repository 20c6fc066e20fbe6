/*
 * Checks that event names don't collide and that raising and subscribing build the same completed
 * names. A `Listener` serves both as handler and as owner and collects the arguments it gets, so
 * the order and content of a whole round can be compared at once. The tests share the hub's one
 * emitter and therefore end their subscriptions themselves.
 */
import { expect, test } from 'vitest';
import { GameCore } from './gameCore.ts';
import { BannerItemType, UserDataWarningType } from './gameEnum.ts';
import { GameEvents } from './gameEvents.ts';

/**
 * Static methods are not enumerable, so this yields the static fields; the filter drops the
 * emitter.
 */
const names = Object.values(GameEvents).filter((value) => typeof value === 'string');

/** Notes what it hears under a name. */
class Listener {
  heard: unknown[] = [];
  hear(...args: unknown[]) {
    // The arguments are spread, so an event without any leaves no trace. `hear` is handed over
    // unbound and relies on being called with its owner as `this`.
    this.heard.push(...args);
  }
}

test('every event has its own name', () => {
  // Without this, an empty list would pass the comparison below as 0 = 0.
  expect(names).not.toEqual([]);
  expect(new Set(names).size).toBe(names.length);
});

test('names completed by an id', () => {
  const ear = new Listener();
  const hear = (name: string) => GameCore.on(name, () => ear.hear(name), ear);
  for (const name of ['NOTIFY_WARNING_1000', 'NOTIFY_USERINFO0', 'UPDATE_BANNERITEM_TYPE_2']) hear(name);
  for (const name of ['ACTIVATE_GUIDE_PROMPT_10002', 'guide3001']) hear(name);
  GameCore.emitWarning(UserDataWarningType.wsqz_new_get_card);
  GameCore.emitUserInfo();
  GameCore.emitBannerItem(BannerItemType.workshopScoreVip);
  GameCore.emitGuidePrompt(10002);
  GameCore.emitGuide(3001);
  expect(ear.heard).toEqual([
    'NOTIFY_WARNING_1000',
    'NOTIFY_USERINFO0',
    'UPDATE_BANNERITEM_TYPE_2',
    'ACTIVATE_GUIDE_PROMPT_10002',
    'guide3001',
  ]);
  GameCore.removeAll(ear);
});

test('each pair of operations meets, with the arguments', () => {
  const ear = new Listener();
  GameCore.onWarning(UserDataWarningType.mail, ear.hear, ear);
  GameCore.listenUserInfo(undefined, ear.hear, ear);
  GameCore.onBannerItem(BannerItemType.workshopScoreDesign, ear.hear, ear);
  GameCore.onGuidePrompt(5, ear.hear, ear);
  GameCore.onGuide(7, ear.hear, ear);
  const raise = () => {
    GameCore.emitWarning(UserDataWarningType.mail, 'mail', 1);
    GameCore.emitUserInfo(0, 'user', 2);
    GameCore.emitBannerItem(BannerItemType.workshopScoreDesign, 'score');
    GameCore.emitGuidePrompt(5);
    GameCore.emitGuide(7);
    // Empties the list as it returns it, so each round reports only its own events.
    return ear.heard.splice(0);
  };
  // The guide prompt passes no argument and adds nothing, while the guide step adds its id, 7.
  expect(raise()).toEqual(['mail', 1, 'user', 2, 'score', 7]);
  GameCore.offWarning(UserDataWarningType.mail, ear.hear, ear);
  expect(raise()).toEqual(['user', 2, 'score', 7]);
  GameCore.removeAll(ear);
  expect(raise()).toEqual([]);
});

test('an owner who leaves takes only his own subscriptions along', () => {
  // Both share one `hear` from the prototype, so only the owner tells their subscriptions apart.
  const [one, other] = [new Listener(), new Listener()];
  GameCore.on(GameCore.SECOND_TICK, one.hear, one);
  GameCore.on(GameCore.SECOND_TICK, other.hear, other);
  GameCore.removeAll(one);
  expect(GameCore.hasListner(GameCore.SECOND_TICK, one.hear, one)).toBe(false);
  expect(GameCore.hasListner(GameCore.SECOND_TICK, other.hear, other)).toBe(true);
  GameCore.off(GameCore.SECOND_TICK, other.hear, other);
  expect(GameCore.hasListner(GameCore.SECOND_TICK, other.hear, other)).toBe(false);
});
