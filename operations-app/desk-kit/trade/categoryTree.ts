interface Category {
  id: string;
  /** Null marks a root; a category without the field is none. */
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
      if (at.parent_id === null) return tops.some((top) => walked.has(top));
      at = at.parent_id === undefined ? undefined : byId.get(at.parent_id);
    }
    return false;
  };
  return new Set(categories.filter(belongs).map(({ id }) => id));
}
