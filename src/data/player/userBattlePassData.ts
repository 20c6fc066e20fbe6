export class UserBattlePassData {}
