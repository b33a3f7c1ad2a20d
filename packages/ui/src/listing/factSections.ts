/** What a merchant states about a product. */
export interface ListingFacts {
  /** Cooked food, of which only the description is told. */
  prepared_food?: boolean;
  description?: string | null;
  condition?: { label: string; definition: string } | null;
  refurbished?: {
    provider?: string | null;
    details: string;
    functional_condition: string;
    cosmetic_condition: string;
  } | null;
  brand?: string | null;
  specifications: { key: string; label: string; value: string }[];
  measurements: { label: string; value: string }[];
}

export interface FactSection {
  title: string;
  lines: string[];
  /** What isn't a fact: that one is missing, or who answers for it. */
  notes?: string[];
}

const stated = ({ label, value }: { label: string; value: string }) => `${label}: ${value}`;

/** The sections of a listing's facts, in the order in which they are read. */
export function factSections(facts: ListingFacts | null | undefined): FactSection[] {
  const { description, condition, refurbished, brand } = facts ?? {};
  const { specifications = [], measurements = [] } = facts ?? {};
  if (facts?.prepared_food) {
    return description ? [{ title: 'About this food', lines: [description] }] : [];
  }
  const details = [...(brand ? [`Brand: ${brand}`] : []), ...specifications.map(stated)];
  return [
    {
      title: 'Condition',
      lines: condition ? [`${condition.label}: ${condition.definition}`] : [],
      notes: [
        ...(condition ? [] : ['The merchant has not stated the condition.']),
        'The merchant is responsible for describing the condition accurately.',
      ],
    },
    ...(refurbished
      ? [
          {
            title: 'Refurbished',
            lines: [
              ...(refurbished.provider ? [`Refurbished by: ${refurbished.provider}`] : []),
              `What was done: ${refurbished.details}`,
              `Functional condition: ${refurbished.functional_condition}`,
              `Cosmetic condition: ${refurbished.cosmetic_condition}`,
            ],
            notes: [
              'This product is refurbished, not new. Warranty and what is included are shown below.',
            ],
          },
        ]
      : []),
    {
      title: 'Description',
      lines: description ? [description] : [],
      notes: [
        ...(description ? [] : ['The merchant has not added a description.']),
        'Provided by the merchant.',
      ],
    },
    ...(details.length > 0 ? [{ title: 'Specifications', lines: details }] : []),
    {
      title: 'Size and dimensions',
      lines: measurements.map(stated),
      notes:
        measurements.length > 0
          ? []
          : ['The merchant has not provided measurements for this product.'],
    },
  ];
}
