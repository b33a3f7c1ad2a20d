import { ChoiceButtons, Row, Stack } from '@vemora/ui';
import type { MapAgent } from '../../api/liveMap/liveMap';
import { CheckChip } from '../../desk-kit/form/CheckChip';
import { OneLine } from '../../desk-kit/layout/OneLine';
import { PARTNER_FILTERS, type PartnerFilter, partnersPassing } from './partners';
import { MAP_LAYERS, type MapLayer } from './shared/buildLiveMapModel';

interface Props {
  layers: ReadonlySet<MapLayer>;
  onLayers: (layers: ReadonlySet<MapLayer>) => void;
  onlyShown: boolean;
  onOnlyShown: (onlyShown: boolean) => void;
  /** All of them, whatever the filter. */
  partners: readonly MapAgent[];
  filter: PartnerFilter;
  onFilter: (filter: PartnerFilter) => void;
}

const switched = (layers: ReadonlySet<MapLayer>, layer: MapLayer): ReadonlySet<MapLayer> =>
  new Set(layers.has(layer) ? [...layers].filter((one) => one !== layer) : [...layers, layer]);

/** What the map draws, and which delivery partners it and their list have. */
export const MapFilters = ({
  layers,
  onLayers,
  onlyShown,
  onOnlyShown,
  partners,
  filter,
  onFilter,
}: Props) => (
  <Stack gap={2}>
    <OneLine>
      <Row gap={2}>
        {MAP_LAYERS.map(({ key, label }) => (
          <CheckChip
            key={key}
            label={label}
            checked={layers.has(key)}
            onToggle={() => onLayers(switched(layers, key))}
          />
        ))}
        <CheckChip
          label="Only what the map shows"
          checked={onlyShown}
          onToggle={() => onOnlyShown(!onlyShown)}
        />
      </Row>
    </OneLine>
    <OneLine>
      <ChoiceButtons
        label="Delivery partners"
        oneLine="scrolls"
        options={PARTNER_FILTERS.map(({ key, label }) => ({
          value: key,
          label: `${label} (${partnersPassing(partners, key).length})`,
        }))}
        value={filter}
        onValueChange={onFilter}
      />
    </OneLine>
  </Stack>
);
