import { gamedef } from '#proto';
import type { Feature } from '../feature.ts';
import { rows, runsAt } from '../tables.ts';

export const workshop: Feature = {
  // Nobody has designs, votes or scores yet.
  CReqWorkshopUserData({ data_type }, session) {
    const activity = rows('workshop', 'WorkshopActivityConf').find(runsAt(session.world.clock.now));
    session.send('CRespWorkshopUserData', {
      data_type,
      base_info: {
        permission_status: gamedef.WorkshopPermissionStatus.PERMISSION_STATUS_DESIGN,
        activity_id: activity?.Id,
      },
    });
  },
};
