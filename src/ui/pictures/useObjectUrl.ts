import { useEffect, useState } from 'react';

/** An address for showing a picture that is only in memory. It ends with the component. */
export function useObjectUrl(picture: Blob | undefined) {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    if (!picture) return;
    const made = URL.createObjectURL(picture);
    setUrl(made);
    return () => URL.revokeObjectURL(made);
  }, [picture]);
  return picture && url;
}
