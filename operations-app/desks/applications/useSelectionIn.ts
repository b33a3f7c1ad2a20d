import { useState } from 'react';
import { useSelection } from '../../desk-kit/bulk/useSelection';

/** Ticked records that belong to one view of a list: another view begins without any. */
export function useSelectionIn(view: string) {
  const selection = useSelection();
  const [seen, setSeen] = useState(view);
  if (seen !== view) {
    setSeen(view);
    selection.clear();
  }
  return selection;
}
