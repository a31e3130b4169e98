/** A label whose leading "*" is red and stands in the margin. */
export const Starred = ({ label }: { label: string }) => (
  <>
    {label.startsWith('*') && <span className="-ml-9 inline-block w-9 text-danger">*</span>}
    {label.replace(/^\*/, '')}
  </>
);
