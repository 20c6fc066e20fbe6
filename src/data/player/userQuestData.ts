export class UserQuestData {}
