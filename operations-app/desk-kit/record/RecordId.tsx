import { ThemedText } from '@vemora/ui';

interface Props {
  /** Whose it is, such as "Customer". */
  of: string;
  id: string;
}

/** The id of a record, which tools of other desks ask for. On a phone it can be copied too. */
export const RecordId = ({ of, id }: Props) => (
  <ThemedText variant="bodySmall" tone="muted" selectable>{`${of} id: ${id}`}</ThemedText>
);
