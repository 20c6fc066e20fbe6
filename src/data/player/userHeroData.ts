export class UserHeroData {}
