import { Button, Card, Grid, Row, Screen } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { AssetQueue, AssetQueuePage } from '../../../api/assets/assetDesk';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { type MotorQueue, motorQueueLabels, motorQueues } from '../../merchants/shared/motors';
import { assetQueue } from '../queries';
import type { AssetPlace } from '../queue/useAssetDesk';

function countLine(queue: MotorQueue, page: AssetQueuePage): string {
  if (queue === 'PARTNERS') {
    return `${page.partnerApplications ?? 0} waiting for professional review`;
  }
  const total = page.queueTotals?.[queue];
  return total === undefined ? 'Open queue' : `${total} records`;
}

/** Where the worker was in a queue is forgotten on the way back, and for the next queue. */
export const AT_THE_HUB = {
  queue: undefined,
  papers: undefined,
  offset: undefined,
  record: undefined,
  status: undefined,
  partner: undefined,
  parts: undefined,
  days: undefined,
  work: undefined,
  saleId: undefined,
  page: undefined,
  q: undefined,
};

/** The choice of work, with what waits in each queue. */
export function MotorsHub({ place }: { place: AssetPlace }) {
  const { linkTo, linkOnTop } = useAppNavigation();
  const page = useRead(assetQueue('MOTORS', 'REVIEW', 0, 'submitted'));
  const opening = (queue: AssetQueue) => place.linkTo({ ...AT_THE_HUB, queue });
  return (
    <Screen
      title="Vemora Motors"
      subtitle="Choose the work you need to do today."
      testID="asset-desk-motors"
    >
      <DeskRead of={page}>
        {(answer) => (
          <>
            <Grid minColumnWidth={260}>
              {motorQueues.map((queue) => (
                <HubCard
                  key={queue}
                  title={motorQueueLabels[queue]}
                  line={countLine(queue, answer)}
                >
                  <Button
                    size="sm"
                    accessibilityLabel={`Open ${motorQueueLabels[queue]}`}
                    {...opening(queue)}
                  >
                    Open
                  </Button>
                </HubCard>
              ))}
            </Grid>
            <Grid minColumnWidth={300} maxColumns={2}>
              <HubCard
                title="Vehicle businesses"
                line="Dealer and broker approvals. Merchant Partners access is required."
              >
                <Button size="sm" {...linkTo('MerchantAccounts', { focus: 'MOTORS' })}>
                  Manage businesses
                </Button>
                <Button variant="secondary" size="sm" {...linkOnTop('Applications')}>
                  New business applications
                </Button>
              </HubCard>
              <HubCard title="Sales and money reports">
                <Button size="sm" {...opening('ANALYTICS')}>
                  See vehicle performance
                </Button>
                <Button variant="secondary" size="sm" {...linkOnTop('OrderDesk')}>
                  Spare parts and goods orders
                </Button>
              </HubCard>
            </Grid>
            <Row wrap gap={2} align="flex-start">
              <Button
                variant="secondary"
                size="sm"
                icon="refresh"
                disabled={page.isFetching}
                onPress={() => page.refetch()}
              >
                Refresh work
              </Button>
              <Unfold words={{ show: 'More business tools', hide: 'Hide business tools' }}>
                <Card>
                  <Row wrap gap={2}>
                    <Button variant="secondary" size="sm" {...opening('CATALOGUE')}>
                      Spare parts catalogue
                    </Button>
                    <Button variant="secondary" size="sm" {...opening('PRODUCTS')}>
                      Paid services
                    </Button>
                    <Button variant="secondary" size="sm" {...opening('SETTINGS')}>
                      Marketplace settings
                    </Button>
                  </Row>
                </Card>
              </Unfold>
            </Row>
          </>
        )}
      </DeskRead>
    </Screen>
  );
}

interface CardProps {
  title: string;
  line?: string;
  /** Its buttons. */
  children: ReactNode;
}

const HubCard = ({ title, line, children }: CardProps) => (
  <Card style={{ flexGrow: 1 }}>
    <RecordLine title={title} lines={[line]} actions={children} />
  </Card>
);
