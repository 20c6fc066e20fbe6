import type { MessageId, MessageOf } from '#proto';

/** Which handler takes which message of the server to the stores. */
export type Routes = { readonly [Id in MessageId]?: (message: MessageOf<Id>) => void };
