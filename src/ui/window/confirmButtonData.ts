/** A button of the confirm dialog. Its callback runs when the dialog closes with that answer. */
export type ConfirmButtonData = { btnName: string; callback?: () => unknown; thisArg?: unknown };

/** The row with a box to tick. Its callback hears each change. */
export type ConfirmToggleData = { toggleDesc: string; callback?: (isTicked: boolean) => unknown; thisArg?: unknown };
