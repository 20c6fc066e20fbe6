export class WebSocketMgr {}
