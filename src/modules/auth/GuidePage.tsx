import { SPUtils } from '#/core/session/SPUtils';
import { type Page, usePage } from '#/stack';
import { guidePictures } from './guidePictures';
import { LoginPage } from './pages';

/** Introduces the app on the first start. A tap on the last picture ends it. */
const GuidePage: Page = () => {
  const { replace } = usePage();
  function begin() {
    SPUtils.markGuideSeen();
    replace(LoginPage, {});
  }
  return (
    <div className="flex h-full snap-x snap-mandatory overflow-x-auto overscroll-x-contain no-bars">
      {guidePictures.map(({ title, words, colours, drawing }, index) => {
        const isLast = index === guidePictures.length - 1;
        return (
          <section
            key={title}
            aria-label={title}
            className={`flex h-full w-full shrink-0 snap-start snap-always flex-col items-center bg-linear-to-b to-white px-30 pt-[16vh] text-center ${colours}`}
            onClick={isLast ? begin : undefined}
            // A mouse has no way to swipe.
            onPointerUp={({ pointerType, currentTarget }) => {
              if (pointerType === 'mouse')
                currentTarget.nextElementSibling?.scrollIntoView({ behavior: 'smooth' });
            }}
          >
            <svg viewBox="0 0 280 240" className="w-280" aria-hidden>
              {drawing}
            </svg>
            <h2 className="mt-44 text-[25px] font-medium text-[#1d2433]">{title}</h2>
            <p className="mt-10 text-15 text-[#5d6778]">{words}</p>
            <span
              className={`mt-56 rounded-full px-36 py-11 text-16 ${isLast ? 'bg-brand text-white shadow-button' : 'text-[#7a8496]'}`}
            >
              {isLast ? '立即体验' : '向左滑动'}
            </span>
          </section>
        );
      })}
    </div>
  );
};
export default GuidePage;
