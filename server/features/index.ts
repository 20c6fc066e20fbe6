import type { Feature } from '../feature.ts';
import { face } from '../guild/face.ts';
import { finder } from '../guild/finder.ts';
import { membership } from '../guild/membership.ts';
import { recruiting } from '../guild/recruiting.ts';
import { activities } from './activities.ts';
import { adventure } from './adventure.ts';
import { arena } from './arena.ts';
import { battle } from './battle.ts';
import { battlepass } from './battlepass.ts';
import { chat } from './chat.ts';
import { compose } from './compose.ts';
import { counters } from './counters.ts';
import { data } from './data.ts';
import { deck } from './deck.ts';
import { friends } from './friends.ts';
import { guide } from './guide.ts';
import { guild } from './guild.ts';
import { heroes } from './heroes.ts';
import { items } from './items.ts';
import { ladderDecks } from './ladderDecks.ts';
import { ladderTasks } from './ladderTasks.ts';
import { login } from './login.ts';
import { mail } from './mail.ts';
import { matching } from './matching.ts';
import { payment } from './payment.ts';
import { profile } from './profile.ts';
import { quests } from './quests.ts';
import { ranks } from './ranks.ts';
import { reconnect } from './reconnect.ts';
import { records } from './records.ts';
import { recruit } from './recruit.ts';
import { shop } from './shop.ts';
import { signin } from './signin.ts';
import { spirits } from './spirits.ts';
import { spiritWork } from './spiritWork.ts';
import { table } from './table.ts';
import { team } from './team.ts';
import { vip } from './vip.ts';
import { workshop } from './workshop.ts';

/** Every feature that is built; a request that none of them handles is answered with an error. */
export const features: readonly Feature[] = [
  login,
  data,
  guide,
  records,
  ranks,
  workshop,
  table,
  team,
  items,
  quests,
  signin,
  vip,
  battlepass,
  compose,
  heroes,
  deck,
  ladderDecks,
  ladderTasks,
  profile,
  battle,
  arena,
  spirits,
  spiritWork,
  adventure,
  // After a sign-in these tell their news in this order.
  reconnect,
  mail,
  friends,
  chat,
  recruit,
  matching,
  counters,
  payment,
  shop,
  activities,
  guild,
  finder,
  face,
  membership,
  recruiting,
];
