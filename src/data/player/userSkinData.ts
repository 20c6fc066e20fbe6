export class UserSkinData {}
