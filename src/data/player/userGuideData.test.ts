/*
 * Drives the tutorial's progress, partly on a bare `UserGuideData` and partly on the one that a
 * sign-in fills, and checks both its state and what leaves it: events, toasts and requests. Step
 * keys carry their guide in the thousands, so 3005 is a step of guide 3. A walk begins with
 * `initGuide`, which sets the saved guide, and only the `gotoNext` after it makes a step current.
 * `hearEvents` has to come after the set-up whose events a test doesn't want to count.
 */
import { expect, test, vi } from 'vitest';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { connect, hearEvents, receive, sent, signIn, toasts, useGame } from '#src/testing.ts';
import { GuideConf } from '../config/guideConf.ts';
import { GuidePromptKind } from './guidePromptKind.ts';
import { UserDataMgr } from './userDataMgr.ts';
import { UserGuideData } from './userGuideData.ts';

useGame();

/** Progress that no screen moves on. */
function progressAfter(savedGuide: number) {
  connect();
  const guide = new UserGuideData();
  guide.initGuide(savedGuide);
  return guide;
}

test("the tutorial counts as finished until a player's data come, and as unfinished once they are cleared", () => {
  expect(new UserGuideData().isFinishAll).toBe(true);
  const guide = progressAfter(4);
  guide.gotoNext();
  guide.clear();
  // Guide 5 was under way with 4 saved; both numbers must fall back to 0, so nothing of the old
  // player's progress stays.
  expect(guide).toMatchObject({ isFinishAll: false, finishedGuideId: 0, currentIndexedId: 0 });
  guide.initGuide(10);
  expect(guide.isFinishAll).toBe(true);
});

test('the tutorial stands where the server has saved it, and follows its answers', () => {
  signIn('guide:4');
  const guide = UserDataMgr.instance.guideData;
  expect(guide).toMatchObject({ isFinishAll: false, currentGuideId: 5, currentIsRecruitCard: true });
  // With guide 4 saved, 3005 gives 3 < 4 and is finished, while 4002 gives 4 < 4 and stays open.
  expect([guide.isFinished(3005), guide.isFinished(4002)]).toEqual([true, false]);
  receive('CRespSaveGuideStep', { client_step: 7 });
  // An answer with an error only shows the toast; the 7 of the answer before stays, so the current
  // guide is 8.
  receive('CRespSaveGuideStep', { error_code: 1000 });
  expect([guide.currentIsRecruitHero, toasts().at(-1)]).toEqual([true, '新手引导错误：1000']);
});

test('on the way through all steps each is logged, the guides are saved, and the stops wait', () => {
  // The scene's own battle keeps out of this.
  vi.spyOn(GuideConf, 'getBattleGuideData').mockReturnValue(undefined);
  const { data } = signIn('guide:1');
  const guide = UserDataMgr.instance.guideData;
  guide.initGuide(0);
  const heard = hearEvents();
  const stops = [];
  guide.gotoNext();
  // No log yet: a step is logged when it is left, not when it is entered.
  expect([heard.calls, sent('CReqSaveGuideLog')]).toEqual([
    [
      ['ACTIVATE_GUIDE', 0, 1001],
      ['guide1001', 1001],
    ],
    [],
  ]);
  while (!guide.isFinishAll) {
    const key = guide.currentIndexedId;
    if (key === 4005 || key === 7005) guide.finishCurrentGuide();
    else guide.saveAndgotoNext();
    // At a stop `saveAndgotoNext` only announces the step and leaves the key as it was, so the
    // test takes the part of the screen and calls `gotoNext`.
    if (guide.currentIndexedId !== key) continue;
    stops.push(heard.calls.at(-1));
    guide.gotoNext();
  }
  expect(stops).toEqual([1001, 1008, 2007, 2013, 2016].map((key) => ['NOTIFY_GUIDE_STEP_COMPLETE', key]));
  // Only the first guide names a hero. Guides 5 and 8 send nothing, so the saved number jumps from
  // 4 to 6 and from 7 to 9.
  expect(sent('CReqSaveGuideStep').map(({ step, hero_id }) => [step, hero_id])).toEqual([
    [1, data.heros[0].hero_id],
    ...[2, 3, 4, 6, 7, 9].map((step) => [step, 0]),
  ]);
  const logs = sent('CReqSaveGuideLog').map(({ log }) => log);
  expect([logs.length, logs[0], logs.at(-1)]).toEqual([55, '{"gid":1001}', '{"gid":9001}']);
  expect([heard.names.at(-1), guide.currentIndexedId]).toEqual([GameCore.NOTIFY_BACK_LOBBYSCENE, 0]);
});

test('a step back stays inside its guide, which is saved only once; unknown steps are ignored', () => {
  const guide = progressAfter(2);
  guide.finishCurrentGuide();
  expect(guide.currentIndexedId).toBe(0);
  guide.currentIndexedId = 3004;
  // Step 3004 saves guide 3; after the step back the same call finds 3 already saved and sends
  // nothing more.
  guide.saveAndgotoNext();
  guide.gotoPrev();
  guide.saveAndgotoNext();
  expect([guide.currentIndexedId, sent('CReqSaveGuideStep').length]).toEqual([3005, 1]);
  guide.gotoNext();
  // 4001 is the first step of its guide, so there is no way back to 3005.
  guide.gotoPrev();
  guide.currentIndexedId = 4006;
  expect(guide.currentIndexedId).toBe(4001);
});

test('a first step that passes by itself is logged, but never announced', ({ onTestFinished }) => {
  const first = Object.assign(GuideConf.getGuideDataByIndexedId(3001) ?? {}, { autoPass: 1 });
  // The row belongs to the table that the other tests read too, so the change has to be undone.
  onTestFinished(() => void Object.assign(first, { autoPass: undefined }));
  const guide = progressAfter(2);
  const heard = hearEvents();
  guide.gotoNext();
  expect([heard.names, sent('CReqSaveGuideLog')]).toMatchObject([
    ['ACTIVATE_GUIDE', 'guide3002'],
    [{ log: '{"gid":3001}' }],
  ]);
});

test('skipping it does not wait for the server', () => {
  signIn('guide:2');
  const guide = UserDataMgr.instance.guideData;
  guide.skipGuide();
  expect(guide).toMatchObject({ isFinishAll: true, currentIndexedId: 0 });
  expect(sent('CReqSaveGuideStep')).toMatchObject([{ step: 9, hero_id: 0 }]);
});

test('the hints of a kind follow one another, and the device remembers the kind', () => {
  const guide = new UserGuideData();
  const heard = hearEvents();
  guide.updatePromptId(GuidePromptKind.GP_BATTLEBOSS);
  guide.gotoNextPrompt();
  guide.savePrompt(guide.guidePromptId);
  guide.updatePromptId(12);
  guide.gotoNextPrompt();
  expect([heard.names, guide.guidePromptId]).toEqual([['ACTIVATE_GUIDE_PROMPT_20002'], 0]);
  expect(LocalDataMgr.getStrogeValueByKey('GuidePrompt_BATTLEBOSS')).toBe('1');
});
