export class UserHeroSpiritData {}
