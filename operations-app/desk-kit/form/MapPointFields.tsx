import { Grid, PlacePicker, type PlacePoint, TextInput } from '@vemora/ui';
import { Unfold } from '../layout/Unfold';
import type { Fields } from './fields';
import { decimal, limited } from './kinds';

const within = (limit: number) =>
  limited(
    decimal,
    (degrees) => Math.abs(degrees) <= limit,
    `Enter a number from -${limit} to ${limit}.`,
  );

/** What a form begins with that asks for a point, and what its texts must be. */
export const NO_POINT = { latitude: '', longitude: '' };
export const POINT_KINDS = { latitude: within(90), longitude: within(180) };

type PointFields = Pick<Fields<typeof NO_POINT, typeof POINT_KINDS>, 'field' | 'set' | 'read'>;

/** A ten-millionth of a degree is a centimetre, and is never written with an exponent. */
const degrees = (value: number) => value.toFixed(7).replace(/\.?0+$/, '');

/** The point that is marked on the map or typed as numbers, once it is whole. */
export function pointIn(form: PointFields): PlacePoint | undefined {
  const latitude = form.read('latitude');
  const longitude = form.read('longitude');
  return latitude === undefined || longitude === undefined ? undefined : { latitude, longitude };
}

interface Props {
  of: PointFields;
  disabled: boolean;
}

export const MapPointFields = ({ of: form, disabled }: Props) => (
  <>
    <PlacePicker
      value={pointIn(form)}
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
