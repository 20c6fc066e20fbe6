import type { gameconf } from '#proto';
import { RecruitDataMgr } from '#src/data/config/recruitDataMgr.ts';
import type { RecruitConf } from '#src/data/config/sheets/recruit.ts';
import type { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import { ticketsFor } from './tickets.ts';

type Draw = { row: RecruitConf | undefined; type: gameconf.RecruitType; guideStep?: number };

/** Asks for a draw, unless one is under way; missing tickets are offered for sale. `leaves` comes just before it does. */
export function requestDraw(request: OneRequest, draw: Draw, leaves?: (isPaid: boolean) => void) {
  const { row, type, guideStep = 0 } = draw;
  if (!row || !RecruitDataMgr.getRecruitParam(row.Category, type)) return;
  const tickets = ticketsFor(row.Category, type);
  if (request.isUnderWay || (tickets && !hasOrOffers(tickets))) return;
  request.send(() => {
    leaves?.(!!tickets);
    WebSocketMgr.instance.ReqRecruit(row.Id, row.Category, type, tickets, tickets && guideStep);
  });
}
