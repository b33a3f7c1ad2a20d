import { StyleSheet, View } from 'react-native';
import type { CatalogueRoot } from '../../../account/onboardingRecords';
import { Button } from '../../../components/Button';
import { InlineAlert } from '../../../components/InlineAlert';
import { Text, ThemedText, textStyle } from '../../../components/Text';
import { TextInput } from '../../../components/TextInput';
import { Icon } from '../../../icons/Icon';
import { Row, Stack } from '../../../layout/Arrange';
import { CategoryPicture } from '../../../media/CategoryPicture';
import { useTheme } from '../../../theme/ThemeProvider';
import { spacing, TOKENS } from '../../../theme/tokens';
import { BusinessCategoryGrid } from '../../categories/BusinessCategoryGrid';
import { categoryPictureBase } from '../../categories/categoryPictureBase';
import { type Activity, activityLabel } from '../draft/activities';
import { categoryActivitiesOf, selectionOf } from '../draft/draft';
import { HEALTH_REGISTRATION_ROOT, hasHealthRegistration } from '../draft/health';
import {
  type Catalogue,
  chosenCategories,
  chosenDetails,
  withCategory,
  withChosen,
  withDetail,
} from '../edits';
import { detailsOffered, listedRoots, rootsInOrder } from '../listedCategories';
import type { Registration, StepProps } from '../useRegistration';
import { HealthTypes } from './HealthTypes';
import { Problem } from './Problem';
import { ToggleButton } from './ToggleButton';

/** What the business sells. */
export function SellingStep({ registration, options }: StepProps) {
  const { draft, view, show } = registration;
  const catalogue = options.merchantRegistrationCatalogue;
  const describesHealthHere =
    hasHealthRegistration(selectionOf(draft, 'activityCategoryIds')) &&
    !chosenCategories(draft, 'WHOLESALE').includes(HEALTH_REGISTRATION_ROOT);

  return (
    <Stack>
      <Stack gap={1}>
        <ThemedText variant="subheading">What do you sell?</ThemedText>
        <ThemedText tone="muted">
          Tap the pictures that match your business. Choose more than one if needed.
        </ThemedText>
      </Stack>
      <Problem of={registration}>
        <TextInput
          label="Find what you sell (optional)"
          value={view.search}
          onChangeText={(search) => show({ search })}
          returnKeyType="search"
          testID="merchant-category-search"
        />
      </Problem>
      {catalogue ? (
        categoryActivitiesOf(draft).map((activity) => (
          <Sold key={activity} {...{ registration, catalogue, activity }} />
        ))
      ) : (
        <InlineAlert tone="alert">The category catalogue could not be loaded.</InlineAlert>
      )}
      {describesHealthHere && <HealthTypes of={registration} />}
    </Stack>
  );
}

interface SoldProps {
  registration: Registration;
  catalogue: Catalogue;
  activity: Activity;
}

/** The categories of one activity. */
function Sold({ registration, catalogue, activity }: SoldProps) {
  const { draft, edit, view } = registration;
  const categories = chosenCategories(draft, activity);
  const details = chosenDetails(draft, activity);
  const roots = rootsInOrder(catalogue, activity);
  const listed = listedRoots(roots, catalogue, view.search, categories);
  const isRetail = activity === 'RETAIL';

  return (
    <Stack gap={3}>
      <Row wrap justify="space-between">
        <ThemedText variant="subheading">
          {isRetail ? 'Sell to customers' : activityLabel[activity]}
        </ThemedText>
        {categories.length + details.length > 0 && (
          <Button
            size="sm"
            variant="secondary"
            onPress={() => edit((now) => withChosen(now, activity, [], []))}
          >
            Clear selection
          </Button>
        )}
      </Row>
      {listed.length > 0 ? (
        <BusinessCategoryGrid
          categories={listed}
          selected={categories}
          onToggle={(id) => edit((now) => withCategory(now, activity, id, catalogue))}
          testID={`merchant-categories-${activity}`}
        />
      ) : (
        <ThemedText tone="muted">No matching categories.</ThemedText>
      )}
      {isRetail && details.length > 0 && (
        <Stack gap={2}>
          <ThemedText tone="muted">
            You have saved extra product choices. You do not need them to register.
          </ThemedText>
          <Button
            size="sm"
            variant="secondary"
            onPress={() => edit((now) => withChosen(now, activity, categories, []))}
            testID={`merchant-clear-extra-${activity}`}
          >
            Remove extra choices
          </Button>
        </Stack>
      )}
      {isRetail ? (
        <ThemedText tone="muted">
          Choose what you sell here. Add your individual products later.
        </ThemedText>
      ) : (
        roots
          .filter(({ id }) => categories.includes(id))
          .map((root) => <Details key={root.id} {...{ registration, catalogue, activity, root }} />)
      )}
    </Stack>
  );
}

/** The closer choices within one category; those below a choice come up with it. */
function Details({
  registration: { draft, edit },
  catalogue,
  activity,
  root,
}: SoldProps & { root: CatalogueRoot }) {
  const theme = useTheme();
  const baseUrl = categoryPictureBase();
  const chosen = chosenDetails(draft, activity);
  const offered = detailsOffered(catalogue, activity, root.id, chosen);
  return (
    <Stack gap={2}>
      <ThemedText variant="label">{`${root.name}: specific categories (optional)`}</ThemedText>
      <Row wrap gap={2} align="stretch">
        {offered.map((detail) => {
          const isChosen = chosen.includes(detail.id);
          const color = isChosen ? theme.onPrimaryAction : theme.text;
          return (
            <ToggleButton
              key={detail.id}
              label={detail.name}
              chosen={isChosen}
              size="sm"
              onPress={() => edit((now) => withDetail(now, activity, detail.id, catalogue))}
              testID={`merchant-detail-${activity}-${detail.id}`}
              style={styles.chip}
            >
              <View style={styles.content}>
                <CategoryPicture
                  node={detail}
                  baseUrl={baseUrl}
                  style={styles.picture}
                  fallback={<Icon name="tag" size={28} color={color} />}
                />
                <Text style={[textStyle('label'), styles.name, { color }]}>{detail.name}</Text>
              </View>
            </ToggleButton>
          );
        })}
      </Row>
    </Stack>
  );
}

const styles = StyleSheet.create({
  chip: { alignSelf: 'stretch' },
  content: { width: 92, alignItems: 'center', gap: spacing(1) },
  picture: { width: 72, height: 72, borderRadius: TOKENS.radius.md },
  name: { textAlign: 'center' },
});
