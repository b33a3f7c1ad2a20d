import { Button, InlineAlert, Stack } from '@vemora/ui';
import type { RouteName } from '../appStackParams';
import { useAppNavigation } from '../navigation';

interface Props {
  /** The screen that has taken over. */
  current: RouteName;
  /** Its name, as it stands in a sentence. */
  label: string;
  /** The work that moved there. */
  what: string;
}

/** Stands at the top of an older screen and leads to the one that replaced it. */
export function SupersededNotice({ current, label, what }: Props) {
  const { linkOnTop } = useAppNavigation();
  return (
    <Stack gap={2} testID="superseded-notice">
      <InlineAlert>
        {`Older view. ${what} is now done on the ${label}. This screen is kept for administrators and old links.`}
      </InlineAlert>
      <Button variant="secondary" size="sm" {...linkOnTop(current)}>
        {`Open ${label}`}
      </Button>
    </Stack>
  );
}
