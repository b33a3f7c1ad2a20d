import { Platform } from 'react-native';

/** Finds the lines that say how something ended, in a browser's page. */
export const OUTCOME = '[data-outcome]';

/** Marks such a line. */
export const outcomeMark = Platform.OS === 'web' && { dataSet: { outcome: '' } };
