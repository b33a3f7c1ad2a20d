import { EmptyState } from '@vemora/ui';

/** In place of a list without records. */
export const NothingHere = ({ title = 'Nothing here.' }: { title?: string }) => (
  <EmptyState compact icon="receipt" title={title} />
);
