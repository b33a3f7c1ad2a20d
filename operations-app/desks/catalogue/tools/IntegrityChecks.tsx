import { InlineAlert, Stack, ThemedText } from '@vemora/ui';
import type { CatalogueIntegrityReport } from '../../../api/catalogue/catalogueHealth';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { catalogueIntegrity } from '../queries';

const MOST_SAMPLES = 3;

const checkLine = ({ count, label, sample }: CatalogueIntegrityReport['checks'][number]) =>
  `${count} · ${label}${count ? ` (e.g. ${sample.slice(0, MOST_SAMPLES).join(', ')})` : ''}`;

/** Whether the tree holds together. */
export function IntegrityChecks() {
  const integrity = useRead(catalogueIntegrity);
  return (
    <DeskRead of={integrity} compact errorTitle="Couldn't check the catalogue">
      {({ ok, checks }) => (
        <Stack gap={2}>
          {ok ? (
            <InlineAlert tone="success">The catalogue structure is sound.</InlineAlert>
          ) : (
            <InlineAlert tone="alert">The catalogue has structural problems (below).</InlineAlert>
          )}
          {checks.map((check) => (
            <ThemedText
              key={check.key}
              variant="bodySmall"
              tone={check.count && check.severity === 'ERROR' ? 'alert' : 'default'}
            >
              {checkLine(check)}
            </ThemedText>
          ))}
        </Stack>
      )}
    </DeskRead>
  );
}
