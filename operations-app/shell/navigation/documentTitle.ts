import type { TitleOptions } from '../../desk-kit/place/usePageTitle';

/** What a browser's tab says: what is open on the screen, the screen, then the application. */
export const documentTitle = {
  formatter: ({ openRecord, openTab, title }: TitleOptions = {}) =>
    [openRecord ?? openTab, title, 'Vemora Operations'].filter(Boolean).join(' · '),
};
