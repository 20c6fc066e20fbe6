/*
 * Answers a request for the workshop's base data with the permission to design and the id of the
 * activity that runs now.
 */
import { cmsg, gamedef } from '#proto';
import type { Feature } from './feature.ts';
import { moment, rows } from './tables.ts';

export const workshop: Feature = {
  // Nobody has designs, votes or scores yet.
  CReqWorkshopUserData({ data_type }, session) {
    // Other kinds of data get no answer here.
    if (data_type !== cmsg.CReqWorkshopUserData_DataType.BASE_DATA) return;
    const { now } = session.world.clock;
    const activities = rows('workshop', 'WorkshopActivityConf');
    // The end is exclusive; between activities nothing is found and the id stays undefined.
    const activity = activities.find((row) => moment(row.StartTime) <= now && now < moment(row.EndTime));
    session.send('CRespWorkshopUserData', {
      data_type,
      base_info: {
        permission_status: gamedef.WorkshopPermissionStatus.PERMISSION_STATUS_DESIGN,
        activity_id: activity?.Id,
      },
    });
  },
};
