/*
 * Checks the small marks that are put on other nodes: the enlarged text, the red dot and the lock
 * of a mode. Each test shows one of them, changes the data, the profile or the binding behind it,
 * and reads the result from its nodes. The lock takes its mode from a mocked `getModeByid`, so
 * level and opening times are those of the test and not of the game's tables.
 */
import { expect, test, vi } from 'vitest';
import { type Attributes, host, Label } from '#engine';
import { ModeLock, WarningDot } from '#kit';
import { gameconf } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { pass, receive, signIn, useGame } from '#src/testing.ts';
import { show } from '#src/ui/testing.tsx';
import { FuncOpenComponet } from './funcOpenComponet.ts';
import { LabelSizeChangeComponent } from './labelSizeChangeComponent.ts';
import { WarningComponent } from './warningComponent.ts';

useGame();

// The look is size, line height and bold. The line height starts at 30 for a size of 24 and grows
// by the same 4. Bold is set before the check for a battle, so the second text becomes bold
// without growing, while on a desktop nothing is touched.
test.each<[typeof host.profile, Attributes<LabelSizeChangeComponent>, unknown[]]>([
  ['phone', {}, [28, 34, true]],
  ['phone', { isGameOnlyEffective: true }, [24, 30, true]],
  ['desktop', {}, [24, 30, false]],
])('on a %s a text with %o becomes %o, once', (profile, fields, look) => {
  host.profile = profile;
  const label = show(
    <node>
      <Label size={24} />
      <LabelSizeChangeComponent addFontSize={4} isBlack isRun {...fields} />
    </node>,
    Label,
  );
  // `isRun` has already applied the change in `onLoad`; a second call must not add another 4.
  label.node.component(LabelSizeChangeComponent)?.setFont();
  expect([label.size, label.lineHeight, label.bold]).toEqual(look);
});

test('a red dot follows the data of what it is bound to, and no longer those of a former binding', () => {
  signIn('guide:9');
  const [one, other] = [200_001, 200_002];
  const { privateOthermessage, None } = UserDataWarningType;
  const channel = gameconf.ChatChannelType.ChatChannelPrivate;
  const whisper = (user_id: number) =>
    receive('CNotifyChatMessage', { chat_message: { channel, msg: '在吗', sender: { user_id } } });
  // The message arrives before the dot exists, so the first step shows that `start` asks at once
  // and doesn't wait for news.
  whisper(one);
  const warning = show(<WarningDot warningType={privateOthermessage} param={one} />, WarningComponent);
  // The order matters, as each step builds on the one before. The message from `other` leaves the
  // dot hidden while it is bound to `one`, but it stays unread, so the new binding shows the dot
  // without another message. After `None` a further message must change nothing.
  const steps = [
    () => {},
    () => SocialDataMgr.instance.clearUnRead(one),
    () => whisper(other),
    () => warning.setData(privateOthermessage, other),
    () => warning.setData(None),
    () => whisper(other),
  ];
  const isShownAfter = (act: () => void) => {
    act();
    // The dot's node is made only when it is first due, so having no child counts as hidden.
    return warning.node.children.some(({ active }) => active);
  };
  expect(steps.map(isShownAfter)).toEqual([true, false, false, true, false, false]);
});

test.each([
  [{ LevelReq: 999 }, '999级解锁'],
  [{ OpenTime: '2020-01-01 00:00:00', CloseTime: '2021-01-01 00:00:00' }, '玩法未开启'],
  [
    { OpenTime: '2030-01-01 00:00:00', CloseTime: '2031-01-01 00:00:00' },
    '玩法将于2030-01-01 00:00:00开启，敬请期待开启',
  ],
  [{ OpenTime: undefined, CloseTime: undefined }, '玩法未开启'],
])('the lock of a mode with %o reads %s, smaller on a narrow picture', (fields, reason) => {
  signIn();
  // `fields` comes last, so the first case replaces the level of 1 by 999, and the others differ
  // only in their times.
  vi.spyOn(ModeDataMgr, 'getModeByid').mockReturnValue({ ...ModeDataMgr.Modes[0], LevelReq: 1, ...fields });
  const lock = show(<ModeLock />, FuncOpenComponet);
  lock.setData(1, 395, 500);
  expect([lock.levelLimit.text, lock.levelLimit.size, lock.mask.node.height]).toEqual([reason, 26, 500]);
  // The same lock is used again, so the text has to shrink from 26 to 20 and take the narrower
  // width.
  lock.setData(1, 158, 202);
  expect([lock.levelLimit.size, lock.levelLimit.node.width]).toEqual([20, 158]);
});

test('the lock of a mode follows a reconnect: first its reason, then it goes', () => {
  const account = signIn();
  const mode = { ...ModeDataMgr.Modes[0], LevelReq: 60, OpenTime: '2020-01-01 00:00:00' };
  // Spying again on a method that is already mocked keeps the mock and replaces its return value,
  // so this can be called twice.
  const closesIn = (year: number) =>
    vi.spyOn(ModeDataMgr, 'getModeByid').mockReturnValue({ ...mode, CloseTime: `${year}-01-01 00:00:00` });
  closesIn(2021);
  const lock = show(<ModeLock />, FuncOpenComponet);
  lock.setData(1, 395, 500);
  const reconnect = () => {
    account.session?.drop();
    pass(6);
  };
  // No message announces the new level, so the lock has to learn of it through the reconnect. With
  // the level reached, the closing time in 2021 becomes the reason.
  account.data.user.level = 60;
  reconnect();
  expect([lock.node.active, lock.levelLimit.text]).toEqual([true, '玩法未开启']);
  closesIn(2999);
  reconnect();
  expect(lock.node.active).toBe(false);
});
