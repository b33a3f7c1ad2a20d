import { Grid, TextInput } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { ProfileEditor } from './useProfileEditor';

/** The fields of the value that is being edited. */
export const ProfileFields = ({ of: { form, isProfile, fault } }: { of: ProfileEditor }) => (
  <>
    {isProfile && (
      <>
        <Grid minColumnWidth={280} maxColumns={2} gap={2} style={styles.fields}>
          <TextInput
            label="Profile key (unique in this category)"
            autoCapitalize="none"
            autoCorrect={false}
            autoFocus
            {...form.field('profileKey')}
            error={fault}
          />
          <TextInput label="Label shown to merchants" {...form.field('label')} />
        </Grid>
        <TextInput
          label="Product detail keys (comma separated, e.g. screen_size)"
          autoCapitalize="none"
          autoCorrect={false}
          {...form.field('attribute')}
        />
        <Grid minColumnWidth={240} maxColumns={3} gap={2} style={styles.fields}>
          <TextInput label="From (number, optional)" {...form.field('min')} />
          <TextInput label="To (number, optional)" {...form.field('max')} />
          <TextInput label="Or exact values (comma separated)" {...form.field('equals')} />
        </Grid>
      </>
    )}
    <Grid minColumnWidth={130} gap={2} style={styles.fields}>
      <TextInput label="Packed weight (kg)" autoFocus={!isProfile} {...form.field('weightKg')} />
      <TextInput label="Length (cm)" {...form.field('lengthCm')} />
      <TextInput label="Width (cm)" {...form.field('widthCm')} />
      <TextInput label="Height (cm)" {...form.field('heightCm')} />
    </Grid>
  </>
);

const styles = StyleSheet.create({ fields: { alignItems: 'flex-end' } });
