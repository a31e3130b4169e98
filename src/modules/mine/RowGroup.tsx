import type { ReactNode } from 'react';

/** Rows that belong together, with a gap above them. */
export const RowGroup = ({ children }: { children: ReactNode }) => <div className="mt-10">{children}</div>;
