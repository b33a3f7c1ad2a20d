import { shareFile } from '@vemora/ui';

/**
 * Hands a downloaded table to the worker: a phone opens its share sheet, a browser saves the file.
 * @param fileName "vemora-….csv"
 */
export const saveCsv = (fileName: string, csv: string): Promise<void> => shareFile(fileName, csv);
