import { push } from '#/stack';
import { SelectAddSerialNumberPage } from './pages';

/** A serial number of a line. In a saved document it has more keys, which are kept. */
export interface EnteredSerial {
  sequenceNo: string | null;
}

export interface SerialEntry<Serial extends EnteredSerial = EnteredSerial> {
  sequenceNos: readonly Serial[];
  /** Asks the server about a scanned or typed code. Answers its entry, or the message that refuses it. */
  check(code: string, signal: AbortSignal): Promise<Serial | string>;
  /** The largest number of serial numbers, if there is one. */
  waitQuantity?: number | null;
  /** Numbers that the line has in another list. They are not shown, and can't be entered again. */
  otherNumbers?: readonly string[];
  /** Numbers that the server has rejected. They are red, can be removed, and can't be entered again. */
  rejected?: ReadonlySet<string>;
}

/** Lets the user scan, type and remove the serial numbers of a line. Undefined if they went back. */
export const enterSerials = <Serial extends EnteredSerial>(entry: SerialEntry<Serial>) =>
  push(SelectAddSerialNumberPage, entry) as Promise<Serial[] | undefined>;
