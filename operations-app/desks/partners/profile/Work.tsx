import { Button, formatDateTime, Section, Stack, ThemedText } from '@vemora/ui';
import type { PartnerProfile, PartnerWork } from '../../../api/partners/partners';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { partnerStateLabel } from '../../../desk-kit/trade/partners';
import { joined } from '../../../desk-kit/words';
import { countList } from '../partnerWords';
import { performanceLine, todayLine } from './profileWords';

interface Props {
  of: PartnerProfile;
  screens: Readonly<Record<string, boolean>>;
}

/** What the partner does now, and did of late. */
export function Work({ of: profile, screens }: Props) {
  const { performance, unavailable, operations, current_work: work = [] } = profile;
  const isRider = profile.kind === 'rider';
  const today = todayLine(profile);
  return (
    <Stack gap={3}>
      {today && <ThemedText>{today}</ThemedText>}
      {performance && (
        <Section title={`Performance (last ${performance.window_days} days)`}>
          <ThemedText>{performanceLine(performance, isRider)}</ThemedText>
          {performance.unavailable && performance.unavailable.length > 0 && (
            <Note>
              {`Not available: ${performance.unavailable.join(', ')}. ${performance.unavailable_reason ?? ''}`}
            </Note>
          )}
        </Section>
      )}
      {unavailable && unavailable.length > 0 && (
        <Note>{`Not available: ${unavailable.join(', ')}`}</Note>
      )}
      {operations && (
        <ThemedText>
          {joined(
            `Products: ${countList(operations.products_by_availability)}`,
            `Staff: ${countList(operations.staff_by_status)}`,
          )}
        </ThemedText>
      )}
      {work && work.length > 0 && (
        <Section title="Current work">
          {work.map((one) => (
            <CurrentWork
              key={one.fulfillment_group_id}
              of={one}
              state={isRider ? partnerStateLabel(one.state) : one.state}
              opens={{
                order: !isRider || screens.OrderDetail !== false,
                dispatch: !isRider || screens.Dispatch !== false,
              }}
            />
          ))}
        </Section>
      )}
    </Stack>
  );
}

interface CurrentWorkProps {
  of: PartnerWork;
  state: string;
  opens: { order: boolean; dispatch: boolean };
}

function CurrentWork({ of: work, state, opens }: CurrentWorkProps) {
  const { linkTo } = useAppNavigation();
  const { order_id: orderId, fulfillment_group_id: groupId, since } = work;
  return (
    <RecordLine
      title={`${state} · ${formatDateTime(since)}`}
      actions={
        <>
          {orderId && opens.order && (
            <Button variant="secondary" size="sm" {...linkTo('OrderDetail', { orderId })}>
              Order
            </Button>
          )}
          {opens.dispatch && (
            <Button variant="secondary" size="sm" {...linkTo('Dispatch', { groupId })}>
              Dispatch
            </Button>
          )}
        </>
      }
    />
  );
}
