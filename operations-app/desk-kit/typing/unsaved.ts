import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, useContext, useEffect, useId, useRef, useSyncExternalStore } from 'react';

/** The row of a list, of lists within it too, in which something stands: "/order-1/line-2". */
export const RowOfList = createContext('');

/** The record in whose row something stands. */
export const recordOfRow = (row: string): string | undefined => row.split('/').at(-1) || undefined;

interface Place {
  screen?: string;
  row: string;
}

interface Unsaved extends Place {
  /** The record that the form belongs to. */
  of?: string;
  /** One of its writes rests on this read. */
  restOn: (read: string) => boolean;
  undo: () => void;
  /** It is being saved. */
  goes: boolean;
}

/** Forms with something changed and unsaved. */
const unsaved = new Map<string, Unsaved>();
const watchers = new Set<() => void>();

const tell = () => {
  for (const watcher of watchers) watcher();
};
const watch = (watcher: () => void) => {
  watchers.add(watcher);
  return () => {
    watchers.delete(watcher);
  };
};

export const SAVE_FIRST = 'Save or undo your changes first.';

const usePlaceOnScreen = (): Place => ({
  screen: useContext(NavigationRouteContext)?.key,
  row: useContext(RowOfList),
});

/** While a form has unsaved changes, the steps of its record wait. */
export function useHoldsSteps({
  holds,
  of,
  restOn,
  undo,
  goes,
}: Omit<Unsaved, keyof Place> & { holds: boolean }): void {
  const { screen, row } = usePlaceOnScreen();
  const form = useId();
  const latestUndo = useRef(undo);
  useEffect(() => {
    latestUndo.current = undo;
  });
  useEffect(() => {
    if (!holds) return undefined;
    unsaved.set(form, { screen, row, of, restOn, undo: () => latestUndo.current(), goes });
    tell();
    return () => {
      unsaved.delete(form);
      tell();
    };
  }, [form, holds, screen, row, of, restOn, goes]);
}

/** What a step is about: the record's id, or the read that shows it. */
export interface StepOn {
  of?: string;
  read?: string;
}

/** Whether a form stands in the row of a record, or of one within it. */
const isInRowOf = (form: Place, of: string) => form.row.split('/').includes(of);

/**
 * For a step of a record: the forms that hold it up. They belong to the same record; or they rest on the same
 * read and stand in the same row of a list, or within it.
 */
export function useUnsaved(): (step: StepOn) => string[] {
  const { screen, row } = usePlaceOnScreen();
  return ({ of, read }) => {
    const holds = (form: Unsaved) => {
      if (of !== undefined && form.of !== undefined) return form.of === of;
      // A step that all rows share says by its record which of them it is for.
      if (of !== undefined && form.row !== row && !row) return isInRowOf(form, of);
      return read !== undefined && form.restOn(read) && form.row.startsWith(row);
    };
    return [...unsaved]
      .filter(([, form]) => form.screen === screen && holds(form))
      .map(([id]) => id);
  };
}

/** Whether a form that would hold up a step is being saved: then the step's button waits. */
export function useIsBeingSaved(step: StepOn | undefined): boolean {
  const holding = useUnsaved();
  return useSyncExternalStore(
    watch,
    () => step !== undefined && holding(step).some((form) => unsaved.get(form)?.goes),
  );
}

/** Whether one of these forms still has something unsaved. */
export const useStillUnsaved = (forms: readonly string[]): boolean =>
  useSyncExternalStore(watch, () => forms.some((form) => unsaved.has(form)));

export const undoChanges = (forms: readonly string[]): void => {
  for (const form of forms) unsaved.get(form)?.undo();
};
