export class SocialDataMgr {}
