import { Badge, InlineAlert, PageScrollContext, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { useContext, useRef, useState } from 'react';
import { View } from 'react-native';
import type { AffiliateRow } from '../../../api/affiliates/affiliates';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { workerTone } from '../affiliateWords';
import { affiliateKey, WHOLE_HISTORY } from '../earnings/commissionFilter';
import { Earnings } from '../earnings/Earnings';
import { AffiliateList } from '../own/AffiliateList';
import { Overview } from '../own/Overview';
import { workerAffiliates } from '../queries';
import { TransferForm } from './TransferForm';
import { useTransfer } from './useTransfer';

interface Props {
  operatorId: string;
  canTransfer: boolean;
  onBack: () => void;
}

/** One worker's affiliates and what came of them. */
export function WorkerView({ operatorId, canTransfer, onBack }: Props) {
  const read = useRead(workerAffiliates(operatorId));
  const [filter, setFilter] = useState(WHOLE_HISTORY);
  const [moving, setMoving] = useState<AffiliateRow>();
  const transfer = useTransfer();
  const page = useContext(PageScrollContext);
  const history = useRef<View>(null);
  usePageTitle({ record: read.data?.worker?.name });
  return (
    <Stack>
      <BackButton onPress={onBack}>Back to workers</BackButton>
      <DeskRead of={read} compact errorTitle="Could not load this worker.">
        {(data) => (
          <Stack>
            <Row wrap gap={2}>
              <ThemedText variant="heading">{data.worker?.name || 'Worker'}</ThemedText>
              <Badge tone={workerTone(data.worker?.status)}>{data.worker?.status ?? ''}</Badge>
            </Row>
            {data.worker && data.worker.status !== 'ACTIVE' && (
              <InlineAlert tone="alert">
                This worker is no longer active and earns nothing from new revenue. Transfer their
                affiliates to an active worker.
              </InlineAlert>
            )}
            <Overview data={data} />
            {canTransfer && moving ? (
              <TransferForm
                key={affiliateKey(moving)}
                affiliate={moving}
                assigned={data.affiliates.some(
                  (row) => row.currentlyAssigned && affiliateKey(row) === affiliateKey(moving),
                )}
                fromOperatorId={operatorId}
                write={transfer}
                onClose={() => setMoving((now) => (now === moving ? undefined : now))}
              />
            ) : (
              // Where the form was: the beginning of the page is far above.
              <Outcome of={transfer} />
            )}
            <Section title="Affiliates">
              <AffiliateList
                rows={data.affiliates}
                onOpen={(affiliate) => ({
                  onPress: () => {
                    setFilter({ ...filter, affiliate });
                    // The list above it may be long.
                    page?.show(history, true);
                  },
                })}
                onTransfer={canTransfer ? setMoving : undefined}
              />
            </Section>
            <View ref={history}>
              <Section title="Commission history">
                <Earnings
                  operatorId={operatorId}
                  data={data}
                  filter={filter}
                  onFilter={setFilter}
                />
              </Section>
            </View>
          </Stack>
        )}
      </DeskRead>
    </Stack>
  );
}
