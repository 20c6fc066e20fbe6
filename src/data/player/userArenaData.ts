export class UserArenaData {}
