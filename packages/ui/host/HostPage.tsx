import { ScrollView } from 'react-native';
import { Tabs } from '../src/components/Tabs';
import { PageScrollContext, usePageScroll } from '../src/layout/pageScroll';
import { Screen } from '../src/layout/Screen';
import { SectionBoundary } from '../src/states/SectionBoundary';
import { ThemeProvider } from '../src/theme/ThemeProvider';
import { spacing } from '../src/theme/tokens';
import { BRANDS } from './brands';
import { usePageChoice } from './pageChoice';
import { SECTIONS } from './sections';

const [FIRST_BRAND] = BRANDS;
const [FIRST_SECTION] = SECTIONS;

/** One family of components at a time, in one brand's theme. */
export function HostPage() {
  const [brand, chooseBrand] = usePageChoice('theme', FIRST_BRAND.theme.brand);
  const [section, chooseSection] = usePageChoice('section', FIRST_SECTION.label);
  const { theme } = BRANDS.find((one) => one.theme.brand === brand) ?? FIRST_BRAND;
  const { label, Content } = SECTIONS.find((one) => one.label === section) ?? FIRST_SECTION;
  const { scroller, page, scrolling } = usePageScroll();
  return (
    <ThemeProvider theme={theme}>
      <ScrollView ref={scroller} {...scrolling} contentContainerStyle={{ padding: spacing(4) }}>
        <Screen width="max" title={label}>
          <Tabs
            accessibilityLabel="Themes"
            variant="pill"
            tabs={BRANDS.map((one) => ({ key: one.theme.brand, label: one.label }))}
            active={theme.brand}
            onChange={chooseBrand}
          />
          <Tabs
            accessibilityLabel="Components"
            tabs={SECTIONS.map((one) => ({ key: one.label, label: one.label }))}
            active={label}
            onChange={chooseSection}
          />
          <SectionBoundary key={label} label={label}>
            <PageScrollContext value={page}>
              <Content />
            </PageScrollContext>
          </SectionBoundary>
        </Screen>
      </ScrollView>
    </ThemeProvider>
  );
}
