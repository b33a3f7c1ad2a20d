import { Badge, Stack, type Tone } from '@vemora/ui';
import type { ConfigurationItem } from '../../../api/wholesale/wholesaleDelivery';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { isMissing, joined, lowerCode } from '../../../desk-kit/words';
import { configurationHealth } from '../queries';

const STATES: Record<ConfigurationItem['source'], string> = {
  EXPLICIT: 'Set',
  DEFAULT: 'Default in use',
  MISSING: 'Not set',
};

const toneOf = ({ source, kind }: ConfigurationItem): Tone => {
  if (source === 'EXPLICIT') return 'success';
  return kind === 'OPTIONAL' ? 'info' : 'warning';
};

/** What the platform is set up with, and what is missing. */
export const ConfigurationChecks = () => (
  <DeskRead of={useRead(configurationHealth)} errorTitle="Couldn't load configuration health">
    {({ policy, items }) => (
      <Stack gap={3}>
        <Note>{policy}</Note>
        <RecordList
          of={items}
          rowKey={(item) => `${item.key} ${item.scope}`}
          empty="No configuration checks here."
        >
          {(item) => (
            <ListEntry>
              <RecordLine
                title={`${item.key} · ${item.scope}`}
                mark={<Badge tone={toneOf(item)}>{stateWords(item)}</Badge>}
                lines={[item.consequence, `What to do: ${item.action}`]}
              />
            </ListEntry>
          )}
        </RecordList>
      </Stack>
    )}
  </DeskRead>
);

const stateWords = ({ source, kind, effective }: ConfigurationItem): string =>
  joined(STATES[source], lowerCode(kind), !isMissing(effective) && `${effective}`);
