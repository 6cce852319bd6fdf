/** French sets a blank before these signs, and no line may begin with them. */
export const bindSigns = (text: string) => text.replace(/ (?=[?!:;])/g, '\u00a0');
