import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, useContext, useEffect, useId, useRef, useSyncExternalStore } from 'react';
import type { FormLife } from '../form/formLife';

/** The row of a list, of lists within it too, in which something stands: "/order-1/line-2". */
export const RowOfList = createContext('');

interface Place {
  screen?: string;
  row: string;
}

interface Unsaved extends Place {
  /** The record that the form belongs to. */
  of?: string;
  life: FormLife;
  undo: () => void;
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
  life,
  undo,
}: Omit<Unsaved, keyof Place> & { holds: boolean }): void {
  const { screen, row } = usePlaceOnScreen();
  const form = useId();
  const latestUndo = useRef(undo);
  useEffect(() => {
    latestUndo.current = undo;
  });
  useEffect(() => {
    if (!holds) return undefined;
    unsaved.set(form, { screen, row, of, life, undo: () => latestUndo.current() });
    tell();
    return () => {
      unsaved.delete(form);
      tell();
    };
  }, [form, holds, screen, row, of, life]);
}

/** What a step is about: the record's id, or the read that shows it. */
export interface StepOn {
  of?: string;
  read?: string;
}

/**
 * For a step of a record: the forms that hold it up. They belong to the same record; or they rest on the same
 * read and stand in the same row of a list, or within it.
 */
export function useUnsaved(): (step: StepOn) => string[] {
  const { screen, row } = usePlaceOnScreen();
  return ({ of, read }) =>
    [...unsaved]
      .filter(
        ([, form]) =>
          form.screen === screen &&
          (of !== undefined && form.of !== undefined
            ? form.of === of
            : read !== undefined && form.life.restsOn(read) && form.row.startsWith(row)),
      )
      .map(([id]) => id);
}

/** Whether one of these forms still has something unsaved. */
export const useStillUnsaved = (forms: readonly string[]): boolean =>
  useSyncExternalStore(watch, () => forms.some((form) => unsaved.has(form)));

export const undoChanges = (forms: readonly string[]): void => {
  for (const form of forms) unsaved.get(form)?.undo();
};
