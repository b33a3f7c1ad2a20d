import { type Dispatch, type SetStateAction, useEffect, useId, useState } from 'react';

/** Of several forms that share one write: the one whose button was pressed last. */
export interface PressedForm {
  /** Nothing once it has left the screen; then a line above all forms tells the outcome. */
  toldAt?: string;
  tellAt: Dispatch<SetStateAction<string | undefined>>;
  /** For forms that a reading may hide with all that they say: has another place tell the outcome. */
  tellElsewhere?: () => void;
}

export function usePressedForm(): PressedForm {
  const [toldAt, tellAt] = useState<string>();
  return { toldAt, tellAt };
}

/** For each of the forms: whether it tells the outcome, and what its button calls first. */
export function useToldHere({ toldAt, tellAt, tellElsewhere }: PressedForm) {
  const form = useId();
  useEffect(() => () => tellAt((now) => (now === form ? undefined : now)), [tellAt, form]);
  return { isTold: toldAt === form, tellHere: tellElsewhere ?? (() => tellAt(form)) };
}
