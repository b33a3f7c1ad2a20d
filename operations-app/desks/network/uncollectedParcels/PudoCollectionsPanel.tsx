import { useQuery } from '@tanstack/react-query';
import {
  Badge,
  Button,
  Card,
  Grid,
  type Link,
  Row,
  Section,
  Select,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { UncollectedParcel } from '../../../api/network/uncollectedParcels';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useLast } from '../../../desk-kit/read/useLast';
import { useRead } from '../../../desk-kit/read/useRead';
import { useSearchText } from '../../../desk-kit/read/useSearchText';
import { countOf, lastEight } from '../../../desk-kit/words';
import { uncollectedParcel, uncollectedParcels } from '../queries';
import { ParcelDetail } from './ParcelDetail';
import { placeWords, STATE_OPTIONS, stateLabel } from './parcelWords';

const RULE =
  'Five days from the ready message, then the parcel returns to the seller. No extensions; the customer may still collect until the return agent takes it.';

const ONLY = [
  { name: 'overdueOnly', label: 'Overdue only' },
  { name: 'exceptionsOnly', label: 'Exceptions only' },
] as const;

const nameOf = ({ order_id }: UncollectedParcel) => `Order ${lastEight(order_id)}`;

/** Parcels that wait at a station for their customers, and those on their way back to the seller. */
export function PudoCollectionsPanel() {
  const { params, change, linkTo } = usePlace('Network');
  const { state = '', stationId = '', caseId: selected } = params;
  const filter = (changes: Partial<typeof params>) => change({ ...changes, caseId: undefined });
  const station = useSearchText(stationId, (id) => filter({ stationId: id || undefined }), {
    least: 1,
  });
  const parcels = useRead(
    uncollectedParcels({
      state: state || undefined,
      overdueOnly: Boolean(params.overdueOnly),
      exceptionsOnly: Boolean(params.exceptionsOnly),
      stationId: stationId || undefined,
    }),
  );

  // A parcel that somebody works on stays in its place, though its new state takes it off the list.
  const place = parcels.data?.findIndex(({ case_id }) => case_id === selected) ?? -1;
  const openedAt = useLast(place < 0 ? undefined : place);
  const opened = useLast(parcels.data?.[place]);
  const withOpened = (list: UncollectedParcel[]) =>
    opened && opened.case_id === selected && !list.some(({ case_id }) => case_id === selected)
      ? [...list.slice(0, openedAt), opened, ...list.slice(openedAt)]
      : list;

  return (
    <Card>
      <Section title="Uncollected PUDO parcels" description={RULE}>
        <Grid minColumnWidth={220} maxColumns={2} gap={2} style={styles.filters}>
          <Select
            label="State"
            options={STATE_OPTIONS}
            value={state}
            onValueChange={(chosen) => filter({ state: chosen || undefined })}
          />
          <TextInput
            label="PUDO station ID (optional)"
            autoCapitalize="none"
            autoCorrect={false}
            value={station.text}
            onChangeText={station.change}
            onSubmitEditing={station.submit}
          />
        </Grid>
        <Row wrap gap={2}>
          {ONLY.map(({ name, label }) => (
            <Button
              key={name}
              size="sm"
              chosen={Boolean(params[name])}
              onPress={() => filter({ [name]: params[name] ? undefined : 'yes' })}
            >
              {params[name] ? `${label} ✓` : label}
            </Button>
          ))}
        </Row>
        <DeskRead
          of={parcels}
          compact
          errorTitle="Couldn't load uncollected parcels"
          isEmpty={(list) => withOpened(list).length === 0}
          empty={{ icon: 'package', title: 'No cases match.' }}
        >
          {(list) => (
            <RecordList of={withOpened(list)} rowKey="case_id" nameOf={nameOf}>
              {(parcel) => {
                const open = parcel.case_id === selected;
                return (
                  <Parcel
                    of={parcel}
                    open={open}
                    toggle={
                      open
                        ? { onPress: () => change({ caseId: undefined }) }
                        : linkTo({ caseId: parcel.case_id })
                    }
                  />
                );
              }}
            </RecordList>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}

interface ParcelProps {
  of: UncollectedParcel;
  open: boolean;
  toggle: Link;
}

function Parcel({ of: parcel, open, toggle }: ParcelProps) {
  const detail = useQuery({ ...uncollectedParcel(parcel.case_id), enabled: open });
  const state = (open && detail.data?.state) || parcel.state;
  const name = nameOf(parcel);
  return (
    <ListEntry>
      <RecordLine
        title={name}
        mark={
          <>
            <Badge>{stateLabel(state)}</Badge>
            {parcel.overdue && <Badge tone="alert">Past deadline</Badge>}
            {parcel.exceptions.length > 0 && (
              <Badge tone="alert">{countOf(parcel.exceptions.length, 'exception')}</Badge>
            )}
          </>
        }
        lines={[placeWords(parcel)]}
        actions={
          <Button
            variant="secondary"
            size="sm"
            accessibilityLabel={`${open ? 'Close' : 'Open'} ${name}`}
            {...toggle}
          >
            {open ? 'Close' : 'Open'}
          </Button>
        }
      >
        {parcel.exceptions.map((exception) => (
          <ThemedText key={exception} variant="bodySmall">{`• ${exception}`}</ThemedText>
        ))}
      </RecordLine>
      {open && <ParcelDetail caseId={parcel.case_id} />}
    </ListEntry>
  );
}

const styles = StyleSheet.create({ filters: { alignItems: 'flex-end' } });
