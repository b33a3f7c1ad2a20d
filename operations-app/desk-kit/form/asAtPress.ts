import type { SentForm } from './sentForm';

/**
 * For a decision on what is on the screen at the press, or when its dialog opens: what is typed for it says why, and
 * may have been begun long before.
 */
export const asAtPress = <Form extends SentForm>(form: Form): Form => ({ ...form, began: [] });
