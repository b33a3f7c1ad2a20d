import type {
  CatalogueIntegrityReport,
  SpecialistReport,
} from '../../../api/catalogue/catalogueHealth';

/** The part of the report that speaks of the special marketplaces; nothing from a service without it. */
export function specialistReport({
  consumer_goods_presentation: report,
}: CatalogueIntegrityReport): SpecialistReport | undefined {
  const usable = Array.isArray(report?.build_groups) && Array.isArray(report.missing_build_groups);
  return usable ? (report as SpecialistReport) : undefined;
}

/** What is wrong and has no category to open. */
export const alertLines = ({
  farm_unavailable_groups: farm = [],
  specialist_issues: issues = [],
  missing_build_groups: missing,
}: SpecialistReport): string[] => [
  ...farm.map(({ name }) => `Farm — ${name}: no live ordinary goods categories.`),
  ...issues.map(({ category_id, reason }) => `${category_id}: ${reason}`),
  ...missing.map(({ name }) => `${name}: no active product types. Check the catalogue.`),
];

/** What is wrong with a category that can be opened. */
export const categoryIssues = ({
  taxonomy_issues: unplaced = [],
  unresolved_published_categories: unresolved = [],
}: SpecialistReport): { id: string; name: string; text: string }[] => [
  ...unplaced.map(({ category_id: id, name, reason }) => ({
    id,
    name: name || id,
    text: `${name || id}: ${
      reason === 'UNMAPPED_BUILD_GROUP'
        ? 'No Build display category. Ask catalogue engineering to map it.'
        : 'Check the category and its parent.'
    }`,
  })),
  ...unresolved.map(({ category_id: id, name, product_count }) => ({
    id,
    name: name || id,
    text: `${name || id}: ${product_count} published products have no live goods placement.`,
  })),
];
