import { gamedef } from '#proto';
import { type Feature, refuse } from '../feature.ts';
import type { Session } from '../session.ts';

const { AccountLoginType } = gamedef;

const NO_ACCOUNT_NAME = 3003;
const TOKEN_EXPIRED = 3005;
const BAD_IDENTITY_NUMBER = 3101;
const BAD_NAME = 3102;
const REAL_NAME_KNOWN = 3103;
const NO_PHONE_NUMBER = 3120;
const WRONG_CODE = 3122;
const OTHER_ACCOUNT = 4007;
const NOT_PROVED = 4010;
const NO_REAL_NAME = 4011;
const UNDER_AGE = 4015;
const SIGNED_IN_ELSEWHERE = 4050;
const PLAY_TIME_OVER = 4052;

const CODE_LENGTH = 6;
const IDENTITY_NUMBER = /^(\d{15}|\d{17}[\dXx])$/;

/** The eleven digits, whatever stands before them. */
const phoneNumber = (text: string): string => /1\d{10}$/.exec(text)?.[0] ?? refuse(NO_PHONE_NUMBER);

/** From the phone number to the signed-in player, and the beat that keeps the connection. */
export const login: Feature = {
  CReqSendSmsCode({ phone_number }, session) {
    session.send('CRespSendSmsCode', { phone_number: phoneNumber(phone_number) });
  },

  // Any code will do. Other companies' accounts, and those of a debug client, need no proof.
  CReqAccountAuth({ account: name, login_type, token }, session) {
    const { world } = session;
    const bySms = login_type === AccountLoginType.ALT_PHONE_SMS;
    // Whichever way a phone has signed in, it comes back with its token: that account need not be a number.
    const id = bySms ? phoneNumber(name) : name;
    if (!id) refuse(NO_ACCOUNT_NAME);
    if (bySms && token.length < CODE_LENGTH) refuse(WRONG_CODE);
    // A token that a restart has forgotten is as good as a new one.
    const known = login_type === AccountLoginType.ALT_PHONE_TOKEN && world.accounts.get(id);
    if (known && known.token !== token) refuse(TOKEN_EXPIRED);
    // Newcomers get what shows most of the game; a debug client's account begins with nothing.
    const usual = login_type === AccountLoginType.ALT_NONE ? 0 : 'normal';
    const account = world.account(id, session.profile ?? usual);
    session.visitor = account;
    session.send('CRespAccountAuth', {
      account: id,
      user_id: account.data.user.user_id,
      token: account.token,
      real_name_status: account.hasRealName,
    });
  },

  CReqSetRealName({ name, id_num }, { visitor }) {
    if (!visitor) return refuse(NOT_PROVED);
    if (visitor.hasRealName) refuse(REAL_NAME_KNOWN);
    if (!name.trim()) refuse(BAD_NAME);
    if (!IDENTITY_NUMBER.test(id_num)) refuse(BAD_IDENTITY_NUMBER);
    visitor.hasRealName = true;
  },

  CReqLogin({ user_id }, session) {
    const { visitor } = session;
    if (!visitor) return refuse(NOT_PROVED);
    const { user } = visitor.data;
    if (user.user_id !== user_id) refuse(OTHER_ACCOUNT);
    if (!visitor.hasRealName) refuse(NO_REAL_NAME);
    if (visitor.isLockedOut) refuse(UNDER_AGE);
    if (visitor.session !== session) visitor.session?.logOut(SIGNED_IN_ELSEWHERE);
    session.signIn(visitor);
    session.send('CRespLogin', { user });
    planTrouble(session);
  },

  CReqHeartBeat(_, session) {
    session.send('CRespHeartBeat', { server_time: session.world.clock.now });
  },
};

/** What the server was told to do to everybody who signs in. */
function planTrouble(session: Session) {
  const { world, account } = session;
  const { dropAfter, underAge } = world.options;
  if (dropAfter !== undefined) world.clock.after(dropAfter, () => session.drop());
  if (underAge === undefined) return;
  world.clock.after(underAge, () => {
    account.isLockedOut = true;
    account.session?.logOut(PLAY_TIME_OVER);
  });
}
