import { Store } from '#/core/Store';

interface FormState<Values> {
  values: Values;
  /** The user has changed something that is not sent yet. */
  isChanged: boolean;
}

/** What a form holds while it is filled in. */
export class Form<Values extends object> extends Store<FormState<Values>> {
  constructor(values: Values) {
    super({ values, isChanged: false });
  }

  get values() {
    return this.state.values;
  }

  /** What the user typed or chose. */
  change = (changes: Partial<Values>) =>
    this.set({ values: { ...this.values, ...changes }, isChanged: true });

  /** What the page fills in by itself, such as a default that arrives later. The user is not asked about it when leaving. */
  fill = (changes: Partial<Values>) => this.set({ values: { ...this.values, ...changes } });

  /** The two props of a controlled field for one of the values. */
  field = <Name extends keyof Values>(name: Name) => ({
    value: this.values[name],
    onChange: (value: Values[Name]) => this.change({ [name]: value } as unknown as Partial<Values>),
  });
}
