export class UserItemData {}
