export class UserLadderData {}
