/*
 * Builds a deck row straight from the kit, with no settings.
 */
import { DeckRow } from '#kit';

export default () => <DeckRow />;
