export class ConfirmButtonData {}
