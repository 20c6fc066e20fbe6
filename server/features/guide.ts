/*
 * Creates a new player's role and records his progress through the tutorial. The role comes first:
 * its completion time marks it as made, bars a second one and opens the guide steps. Saving a step
 * grants what finishing the guides brings, but only when it lies ahead of the saved one, so
 * repeating a request is harmless.
 */
import { gamedef } from '#proto';
import { type Feature, refuse } from '../feature.ts';
import { gain } from '../gains.ts';
import { finishGuides, heroOfHead } from '../guides.ts';
import { avatarItems } from '../startingData.ts';
import { rows } from '../tables.ts';

const BAD_REQUEST = 1001;
const ROLE_EXISTS = 10001;
const NO_STARTING_HEAD = 10002;
const NO_ROLE = 10003;
const NAME_EMPTY = 10050;
const NAME_TOO_LONG = 10051;
const NAME_TAKEN = 10053;

/** A Chinese character counts as two. */
const NAME_LENGTH = 14;
/**
 * Works on UTF-16 units: seven Chinese characters and one Latin letter give 15, while a character
 * outside the basic plane is two units and counts as four.
 */
const lengthOf = (name: string) => name.replace(/[\u0080-\uffff]/g, '..').length;

/** A new player's role, and how far he has come in the tutorial. */
export const guide: Feature = {
  CReqCompleteUserInfo({ nickname, gender, avatar_data }, session) {
    const { world, account } = session;
    const { user } = account.data;
    const { DefaultAvatarHeadItem: heads, DefaultAvatarBorderItem: borders } = rows('global_conf', 'GlobalConf')[0];
    if (user.complete_info_time) refuse(ROLE_EXISTS);
    if (!nickname.trim()) refuse(NAME_EMPTY);
    if (lengthOf(nickname) > NAME_LENGTH) refuse(NAME_TOO_LONG);
    if ([...world.accounts.values()].some(({ data }) => data.user.nickname === nickname)) refuse(NAME_TAKEN);
    if (!heads?.some(({ ItemId }) => ItemId === avatar_data?.head_item_id)) refuse(NO_STARTING_HEAD);
    if (!borders?.some((id) => id === avatar_data?.head_border_item_id)) refuse(BAD_REQUEST);
    // Nothing is changed before this point, so a refused request leaves the player free to try
    // again.
    Object.assign(user, { nickname, gender, avatar_data, complete_info_time: world.clock.now });
    session.send('CNotifyUpdateUserBaseInfo', { user_info: user });
    // Needs the avatar just stored in user, from which the items are derived.
    gain(world, account, avatarItems(user), gamedef.ItemChangeReason.ICR_COMPLETE_USER_INFO);
  },

  // Nothing here reads it; the answer is all.
  CReqSaveGuideLog() {},

  CReqSaveGuideStep({ step, hero_id }, session) {
    const { world, account } = session;
    const { user } = account.data;
    if (!user.complete_info_time) refuse(NO_ROLE);
    if (!rows('guide', 'GuideConf').some(({ guideId }) => guideId === step)) refuse(BAD_REQUEST);
    // A missing or zero hero_id is let through; one that is given must match the head.
    if (hero_id && hero_id !== heroOfHead(user)) refuse(BAD_REQUEST);
    if (step > user.guide_step) finishGuides(world, account, step);
    // Read after finishGuides, so the client hears the step now saved, which may be higher than
    // the one it sent.
    session.send('CRespSaveGuideStep', { client_step: user.guide_step });
  },
};
