import { keyTurnsOfAllTabs } from '../../offline/keyTurns';

/** Each change reads a whole record and writes it back, so one must end before the next begins. */
export const inJournalTurn = keyTurnsOfAllTabs();
