import { useState } from 'react';
import type { ContactLineProps } from './contactLineProps';

/** The text of a contact line: as typed, until the host has another value. */
export function useTypedContact({ value, onChange }: Pick<ContactLineProps, 'value' | 'onChange'>) {
  const [{ from, typed }, setState] = useState({ from: value, typed: value });
  if (from !== value) setState({ from: value, typed: value });
  const type = (text: string) => {
    setState((current) => ({ ...current, typed: text }));
    onChange?.(text);
  };
  return { typed, type };
}
