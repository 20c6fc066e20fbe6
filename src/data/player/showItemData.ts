export class ShowItemData {}
