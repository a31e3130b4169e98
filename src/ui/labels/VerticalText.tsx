/** Text from top to bottom, in columns from right to left. What does not fit is cut. */
export const VerticalText = ({ text, height = 300 }: { text: string; height?: number }) => (
  <span
    className="inline-block overflow-hidden [writing-mode:vertical-rl]"
    style={{ maxHeight: height, textOrientation: 'upright' }}
  >
    {text}
  </span>
);
