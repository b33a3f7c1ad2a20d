import { Button, InlineAlert, type ReadState, Stack } from '@vemora/ui';
import { statusOf, unreadText } from './recruitmentWords';

interface Props {
  /** The read that failed. A refusal isn't offered another try. */
  of: Pick<ReadState<unknown>, 'error' | 'refetch' | 'isFetching'>;
  /** What could not be loaded, as in "this vacancy". */
  what: string;
}

/** Stands in place of what could not be loaded. */
export function Denied({ of: { error, refetch, isFetching }, what }: Props) {
  const status = statusOf(error);
  if (status === 403) {
    return (
      <InlineAlert tone="warning" title={`You do not have access to ${what}.`}>
        Recruitment access is given per task. Ask the person who manages recruitment access if you
        need it.
      </InlineAlert>
    );
  }
  if (status === 404) {
    return (
      <InlineAlert tone="warning" title="Not found.">
        This record does not exist, or it is not one you may open.
      </InlineAlert>
    );
  }
  return (
    <Stack gap={2} style={{ alignItems: 'flex-start' }}>
      <InlineAlert tone="alert" title="This could not be loaded.">
        {unreadText(error)}
      </InlineAlert>
      <Button
        variant="secondary"
        size="sm"
        icon="refresh"
        loading={isFetching}
        onPress={() => refetch()}
      >
        Try again
      </Button>
    </Stack>
  );
}
