import { Badge, Button, Card, Row, Section, Select, Stack } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  redirectStationParcel,
  type StationStatusChange,
  setStationStatus,
} from '../../../api/stations/stations';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { isMissing, lowerCode } from '../../../desk-kit/words';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import { stationParcels } from '../queries';
import { AffectedParcels } from './AffectedParcels';
import { decisionWords, restsOn, STATUS_CHOICES, type StationDecision } from './stationDecision';

interface Props {
  stationId: string;
  onBack: () => void;
}

/** Where redirected parcels go. */
const NOWHERE_YET = { targetId: '', targetName: '' };

/** One station: whether it takes parcels, and where those go that it hasn't received. */
export function StationCase({ stationId, onBack }: Props) {
  const held = useActionsHeld();
  const station = stationParcels(stationId);
  const read = useRead(station);
  usePageTitle({ record: read.data?.name });
  const reason = useReason(10);
  const [status, setStatus] = useState<StationStatusChange['status']>('SUSPENDED');
  const target = useForm(NOWHERE_YET, { once: true });
  const { targetId, targetName } = target.values;
  const decide = useDecision({
    form: asAtPress(sentTogether(reason, target)),
    read: station,
    see: restsOn,
    send: ({ choice, seen }: { choice: StationDecision; seen: string }) =>
      choice.kind === 'status'
        ? setStationStatus(stationId, {
            status: choice.status,
            expectedStatus: seen,
            reason: choice.reason,
          })
        : redirectStationParcel(choice.legId, {
            stationId: choice.targetId,
            expectedStationId: stationId,
            reason: choice.reason,
          }),
    done: (_, { choice }) =>
      choice.kind === 'status'
        ? 'PUDO status saved.'
        : 'Parcel destination changed. Custody moves only at the next PIN handover.',
    failed: 'The change was not saved.',
    refresh: [
      'station-incidents',
      'partner',
      'partners',
      'partners-overview',
      'pudo-station-picker',
      ...OPERATIONAL_VIEW_KEYS,
    ],
  });
  const now = currentAnswer(read);
  const ready = now !== undefined && !read.isFetching && !decide.busy && !held && reason.enough;
  return (
    <Card>
      <Stack gap={3}>
        <BackButton disabled={decide.busy} onPress={onBack}>
          Back to collection points
        </BackButton>
        <Outcome of={decide} />
        <DeskRead of={read} errorTitle="Couldn't load this collection point" skeleton="detail">
          {(point) => (
            <Stack>
              <Section
                title={point.name}
                meta={<Badge>{lowerCode(point.status)}</Badge>}
                description={
                  isMissing(point.capacity_for_planning)
                    ? 'Capacity not recorded'
                    : `Capacity for planning: ${point.capacity_for_planning}`
                }
              >
                <ReasonField of={reason} label="Reason for this decision" />
                <Row wrap gap={2} align="flex-end">
                  <View style={styles.status}>
                    <Select
                      label="Change account status"
                      options={STATUS_CHOICES}
                      value={status}
                      onValueChange={setStatus}
                    />
                  </View>
                  <Row>
                    <Button
                      variant="secondary"
                      disabled={!ready || status === point.status}
                      onPress={() =>
                        decide.open({
                          kind: 'status',
                          name: point.name,
                          expectedStatus: point.status,
                          status,
                          reason: reason.trimmed,
                        })
                      }
                    >
                      Review status change
                    </Button>
                  </Row>
                </Row>
              </Section>
              <AffectedParcels
                station={point}
                destination={targetName}
                explained={reason.enough}
                ready={ready && targetId !== ''}
                onPick={(id, name) => target.set({ targetId: id, targetName: name })}
                onRedirect={(legId, order) =>
                  decide.open({
                    kind: 'redirect',
                    name: point.name,
                    legId,
                    order,
                    targetId,
                    targetName,
                    reason: reason.trimmed,
                  })
                }
              />
            </Stack>
          )}
        </DeskRead>
      </Stack>
      <DecisionDialog of={decide} words={decisionWords} />
    </Card>
  );
}

const styles = StyleSheet.create({ status: { flexGrow: 1, flexBasis: 220, maxWidth: 360 } });
