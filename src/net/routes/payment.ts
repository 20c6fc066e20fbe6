/*
 * Takes down the loading screen whether the order succeeded or not; only an answer without
 * error_code reaches handleRecharge.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import type { Routes } from './route.ts';

export const paymentRoutes: Routes = { [ProtoBufId.CMSG_CRESPPAYCREATEORDER]: onPayOrderResp };

function onPayOrderResp(answer: cmsg.CRespPayCreateOrder) {
  GameCore.hideLoading();
  if (!answer.error_code) GameCore.handleRecharge(answer);
}
