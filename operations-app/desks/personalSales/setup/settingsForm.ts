import type { C2cSettingsChange } from '../../../api/personalSales/personalSalesSetup';
import { capitals, decimal, json, type Kind, whole } from '../../../desk-kit/form/kinds';
import { commaList } from '../../../desk-kit/typedValues';

const numbers: Kind<number[]> = {
  read: (text) => {
    const found = commaList(text).map((piece) => decimal.read(piece));
    return found.every((one) => one !== undefined) ? found : undefined;
  },
  says: 'Enter numbers, separated by commas.',
};

const words: Kind<string[]> = { ...capitals, read: (text) => commaList(text.toUpperCase()) };

/** Sent as it was typed. */
const days: Kind<string> = {
  ...whole,
  read: (text) => (whole.read(text) === undefined ? undefined : text),
};

/** What a new version may change. An emptied field sends what stands here; without one it isn't sent. */
export const SETTINGS = {
  confirmationIntervalDays: { label: 'Confirmation interval (days)', kind: days, blank: '' },
  reminderOffsetsHours: {
    label: 'Availability reminder offsets (hours before due, comma separated)',
    kind: numbers,
    blank: [],
  },
  photoMin: { label: 'Minimum photos', kind: days, blank: '' },
  photoMax: { label: 'Maximum photos', kind: days, blank: '' },
  allowedConditions: {
    label: 'Allowed conditions (NEW, USED, REFURBISHED, OPEN_BOX)',
    kind: words,
    blank: [],
  },
  returnedFeeReminderOffsetsHours: {
    label: 'Returned-sale fee reminder offsets (hours before due)',
    kind: numbers,
    blank: [],
  },
  buyerCollectionDays: {
    label: 'Buyer collection period at the PUDO (days)',
    kind: days,
    blank: '',
  },
  collectionReminderDaysBefore: {
    label: 'Collection reminders (days before the deadline, comma separated; empty = daily)',
    kind: numbers,
    blank: [],
  },
  riskRules: {
    label: 'Risk rules JSON e.g. {"keyword_flags":["replica"],"duplicate_photo_flag":true}',
    kind: json,
    blank: undefined,
  },
} satisfies Record<keyof C2cSettingsChange, { label: string; kind: Kind<unknown>; blank: unknown }>;

export type SettingName = keyof typeof SETTINGS;
export const SETTING_NAMES = Object.keys(SETTINGS) as SettingName[];

/** The changes among the typed texts, all of which can be read. */
export const settingsChange = (typed: Partial<Record<SettingName, string>>): C2cSettingsChange =>
  Object.fromEntries(
    SETTING_NAMES.flatMap((name) => {
      const text = typed[name]?.trim();
      const { kind, blank } = SETTINGS[name];
      const value = text ? kind.read(text) : blank;
      return text === undefined || value === undefined ? [] : [[name, value]];
    }),
  );
