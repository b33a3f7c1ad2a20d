import { Grid, PlacePicker, type PlacePoint, TextInput } from '@vemora/ui';
import { Unfold } from '../layout/Unfold';
import { decimal, limited } from './kinds';
import { useForm } from './useForm';

const within = (limit: number) =>
  limited(
    decimal,
    (degrees) => Math.abs(degrees) <= limit,
    `Enter a number from -${limit} to ${limit}.`,
  );
const KINDS = { latitude: within(90), longitude: within(180) };

/** A ten-millionth of a degree is a centimetre, and is never written with an exponent. */
const degrees = (value: number) => value.toFixed(7).replace(/\.?0+$/, '');

/** A point that is marked on the map or typed as numbers; `MapPointFields` asks for it. */
export function useMapPoint() {
  const form = useForm({ latitude: '', longitude: '' }, { kinds: KINDS });
  const latitude = form.canRead('latitude') ? form.read('latitude') : undefined;
  const longitude = form.canRead('longitude') ? form.read('longitude') : undefined;
  const point: PlacePoint | undefined =
    latitude === undefined || longitude === undefined ? undefined : { latitude, longitude };
  return { form, point, reset: form.reset };
}

interface Props {
  of: ReturnType<typeof useMapPoint>;
  disabled: boolean;
}

export const MapPointFields = ({ of: { form, point }, disabled }: Props) => (
  <>
    <PlacePicker
      value={point}
      disabled={disabled}
      onChange={(chosen) =>
        form.set({ latitude: degrees(chosen.latitude), longitude: degrees(chosen.longitude) })
      }
    />
    <Unfold words={{ show: 'Enter map numbers (staff only)', hide: 'Hide map numbers' }}>
      <Grid minColumnWidth={130} maxColumns={2} gap={2}>
        {/* The keyboard for decimals has no minus, which places south of the equator need. */}
        <TextInput
          label="Latitude"
          editable={!disabled}
          {...form.field('latitude')}
          keyboardType="numbers-and-punctuation"
        />
        <TextInput
          label="Longitude"
          editable={!disabled}
          {...form.field('longitude')}
          keyboardType="numbers-and-punctuation"
        />
      </Grid>
    </Unfold>
  </>
);
