const NO_BREAK = '\u00a0';

/** French sets a blank before these signs, and no line may begin with them. A number stays with what it counts. */
export const bindSigns = (text: string) => text.replace(/ (?=[?!:;])/g, NO_BREAK).replaceAll('# ', `#${NO_BREAK}`);
