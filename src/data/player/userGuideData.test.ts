import { expect, test } from 'vitest';
import { receive, sent, signIn, toasts, useGame } from '#src/testing.ts';
import { UserDataMgr } from './userDataMgr.ts';

useGame();

test('the tutorial stands where the server has saved it, and follows its answers', () => {
  signIn('guide:4');
  const guide = UserDataMgr.instance.guideData;
  expect(guide).toMatchObject({ isFinishAll: false, currentGuideId: 5, currentIsRecruitCard: true });
  expect([guide.isFinished(3005), guide.isFinished(4002)]).toEqual([true, false]);
  receive('CRespSaveGuideStep', { client_step: 7 });
  receive('CRespSaveGuideStep', { error_code: 1000 });
  expect([guide.currentIsRecruitHero, toasts().at(-1)]).toEqual([true, '新手引导错误：1000']);
});

test('skipping it does not wait for the server', () => {
  signIn('fresh');
  const guide = UserDataMgr.instance.guideData;
  guide.skipGuide();
  expect([guide.isFinishAll, sent('CReqSaveGuideStep')]).toMatchObject([true, [{ step: 9, hero_id: 0 }]]);
});
