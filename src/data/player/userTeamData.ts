export class UserTeamData {}
