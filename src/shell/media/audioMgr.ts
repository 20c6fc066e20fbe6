export class AudioMgr {}
