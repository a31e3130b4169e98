import { Store } from '#/core/Store';

interface FormState<Values> {
  values: Values;
  /** The user has changed something that is not sent yet. */
  isChanged: boolean;
}

/** What a form holds while it is filled in. */
export class Form<Values extends object> extends Store<FormState<Values>> {
  private readonly keysOfUser = new Set<string>();

  constructor(values: Values) {
    super({ values, isChanged: false });
  }

  get values() {
    return this.state.values;
  }

  /** What the user typed or chose. */
  change = (changes: Partial<Values>) => {
    for (const key of Object.keys(changes)) this.keysOfUser.add(key);
    this.set({ values: { ...this.values, ...changes }, isChanged: true });
  };

  /** What the page fills in by itself, such as a default that arrives later. The user is not asked about it when leaving. */
  fill = (changes: Partial<Values>) => this.set({ values: { ...this.values, ...changes } });

  /** Like `fill`, but values that the user has set stay as they are. */
  suggest = (changes: Partial<Values>) => {
    const free = Object.entries(changes).filter(([key]) => !this.keysOfUser.has(key));
    this.fill(Object.fromEntries(free) as Partial<Values>);
  };
}
