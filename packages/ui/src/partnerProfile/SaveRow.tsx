import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { Stack } from '../layout/Arrange';
import type { Save } from './useSave';

/** The end of a form: how the last save went, and the next one. */
export const SaveRow = ({ s, label = 'Save changes' }: { s: Save; label?: string }) => (
  <Stack gap={3}>
    {s.error && <InlineAlert tone="alert">{s.error}</InlineAlert>}
    {s.saved && <InlineAlert>Saved.</InlineAlert>}
    <Button loading={s.busy} onPress={s.run} testID="profile-save">
      {label}
    </Button>
  </Stack>
);
