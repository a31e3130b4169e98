import { IconButton } from '#/ui/buttons/IconButton';
import { EyeIcon, line } from '#/ui/icons';

const ClosedEyeIcon = line(
  <path d="M3 9s3.500 6 9 6 9-6 9-6M12 15v3.500M6.500 13l-2 2.800m13-2.800 2 2.800" />,
);

interface EyeButtonProps {
  /** The amounts that it shows and hides: "资产金额". */
  what: string;
  isShown: boolean;
  onChange(isShown: boolean): void;
}

/** Stands in the upper right corner of a `HeroCard`. */
export const EyeButton = ({ what, isShown, onChange }: EyeButtonProps) => (
  <IconButton
    label={`${isShown ? '隐藏' : '显示'}${what}`}
    pressed={isShown}
    className="absolute top-2 right-2"
    onClick={() => onChange(!isShown)}
  >
    {isShown ? <EyeIcon /> : <ClosedEyeIcon />}
  </IconButton>
);
