import type { ComponentType, ReactNode } from 'react';

interface HeadedContentProps {
  Icon: ComponentType<{ className?: string }>;
  head: ReactNode;
  children: ReactNode;
}

/** A band in the brand's colour. What follows it on a white sheet covers its lower edge. */
export const HeadBand = ({ Icon, head }: Omit<HeadedContentProps, 'children'>) => (
  <>
    <div className="flex shrink-0 items-center justify-between gap-16 bg-linear-to-r from-brand to-brand-light px-20 pt-24 pb-40 text-white">
      <div className="min-w-0 text-17 font-medium">{head}</div>
      <Icon className="size-56 shrink-0 opacity-70" />
    </div>
    <div className="-mt-16 h-16 shrink-0 rounded-t-12 bg-white" />
  </>
);

/** The content of a page, on a white sheet below the band. */
export const HeadedContent = ({ children, ...band }: HeadedContentProps) => (
  <div className="flex flex-1 flex-col overflow-y-auto">
    <HeadBand {...band} />
    <div className="flex shrink-0 grow flex-col bg-white pb-20">{children}</div>
  </div>
);
