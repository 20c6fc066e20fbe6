/*
 * Joins a chest to SigninRewardItemComp: one set of refs goes both to the drawn chest and to the
 * script, and a press calls getReward.
 */
import { call, ref } from '#engine';
import { Chest, chestRefs } from '#kit';
import { SigninRewardItemComp } from '#src/windows/signin/signinRewardItemComp.ts';

export default () => {
  const chest = ref(SigninRewardItemComp);
  const refs = chestRefs();
  return (
    <Chest refs={refs} onClick={call(chest, 'getReward')}>
      <SigninRewardItemComp ref={chest} {...refs} />
    </Chest>
  );
};
