export interface SharedLoad<Value> {
  get(): Promise<Value>;
  forget(): void;
}

/** Loads a value on first use and keeps it. A failed load is forgotten, so the next use tries again. */
export function sharedLoad<Value>(load: () => Promise<Value>): SharedLoad<Value> {
  let loading: Promise<Value> | undefined;
  return {
    get() {
      if (loading) return loading;
      const started = load();
      loading = started;
      started.catch(() => {
        if (loading === started) loading = undefined;
      });
      return started;
    },
    forget() {
      loading = undefined;
    },
  };
}
