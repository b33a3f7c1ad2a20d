interface Category {
  id: string;
  /** Empty in a root; a category without the field is none. */
  parent_id?: string | null;
}

/**
 * The ids of the categories whose way up to a root passes one of the given ones, these included. Where
 * the way breaks off or loops, a category belongs to nothing.
 */
export function idsUnder(categories: readonly Category[], tops: readonly string[]): Set<string> {
  const byId = new Map(categories.map((category) => [category.id, category]));
  const belongs = (start: Category): boolean => {
    const walked = new Set<string>();
    let at: Category | undefined = start;
    while (at && !walked.has(at.id)) {
      walked.add(at.id);
      const { parent_id }: Category = at;
      if (!parent_id && 'parent_id' in at) return tops.some((top) => walked.has(top));
      at = parent_id ? byId.get(parent_id) : undefined;
    }
    return false;
  };
  return new Set(categories.filter(belongs).map(({ id }) => id));
}
